/*
 * Hides a limb by scaling its transform to zero, which takes its children along. The hiding
 * methods end in setBodyPartScale, whether the part comes by mount point name, as a transform or
 * from currentBodyPartToHide. Those named WithoutBulletTimeCheck leave time alone. The chosen part
 * stays in the field, so a later call without an argument works on it again.
 */
namespace Zelmar;

/// <summary>Makes a limb vanish with all that hangs on it, on request in slow motion.</summary>
public class hideBodyPartOnCharacterSystem : Component
{
    public bool hideBodyPartEnabled = true;
    public bool useTimeBullet = true;
    public float timeBulletDuration = 3;
    public float timeScale = 0.2f;
    public Transform currentBodyPartToHide;
    /// <summary>Whose mount points are searched.</summary>
    public Transform characterTransform;

    public void hideBodyPartFromMountPoint(string mountPointPartName)
    {
        // When no mount point is found, nothing happens: slow motion doesn't start and the part
        // chosen before is kept.
        if (characterTransform && mountPoint(mountPointPartName) is var part && part) hideBodyPart(part);
    }

    public void hideBodyPartFromMountPointWithoutBulletTimeCheck(string mountPointPartName)
    {
        // Here a missing mount point is passed on as null, which empties currentBodyPartToHide and
        // hides nothing.
        if (characterTransform) hideBodyPartWithoutBulletTimeCheck(mountPoint(mountPointPartName));
    }

    Transform mountPoint(string boneName) => ZLM_Utils.getHumanoBoneMountPointTransformByName(boneName, characterTransform);

    public void hideBodyPart()
    {
        if (useTimeBullet) ZLM_Utils.activateTimeBulletXSeconds(timeBulletDuration, timeScale);
        setBodyPartScale();
    }

    public void hideBodyPart(Transform newBodyPart)
    {
        currentBodyPartToHide = newBodyPart;
        hideBodyPart();
    }

    public void hideBodyPartWithoutBulletTimeCheck() => setBodyPartScale();

    public void hideBodyPartWithoutBulletTimeCheck(Transform newBodyPart)
    {
        currentBodyPartToHide = newBodyPart;
        setBodyPartScale();
    }

    public void setBodyPartScale()
    {
        if (hideBodyPartEnabled && currentBodyPartToHide) currentBodyPartToHide.LocalScale = Vector3.Zero;
    }

    public void setUseTimeBulletValue(bool state) => useTimeBullet = state;
    public void setHideBodyPartEnabledState(bool state) => hideBodyPartEnabled = state;
}
