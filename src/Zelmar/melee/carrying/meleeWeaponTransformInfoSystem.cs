/*
 * Lets a weapon's local pose be adjusted in the running game and then carried over to the
 * reference transforms of the weapon setup. While editing is on, each frame selects the weapon in
 * the hand, or else the copy on the body, and keeps it in step with the two vectors.
 * copyTransformValuesToBuffer saves the live poses in two data assets, and
 * pasteTransformValuesToBuffer writes them from there to the matching entries of the fighting
 * component, so copying has to come first.
 */
namespace Zelmar;

/// <summary>The stored local pose of one melee weapon.</summary>
public class meleeWeaponTransformData : DataAsset
{
    public string meleeWeaponName = "";
    public objectTransformInfo mainObjectTransformInfo = new() { objectRotation = Quaternion.Identity };
}

/// <summary>A tool for tuning, while the game runs, how a weapon lies in the hand and how it hangs on the body.</summary>
public class meleeWeaponTransformInfoSystem : Component
{
    public bool editWeaponTransformValuesIngame;
    /// <summary>The local pose that is being edited; the rotation in degrees.</summary>
    public Vector3 weaponPosition, weaponRotation;
    public Transform currentWeaponObjectTransform;
    public SceneObject currentWeaponMeshGameObject;
    public bool showGizmo;

    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    public meleeWeaponTransformData mainMeleeWeaponHandTransformData, mainMeleeWeaponMeshTransformData;

    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;
    Transform inHand => melee && melee.carryingObject ? melee.currentGrabbedObjectTransform : null;
    string chosenName => mainMeleeWeaponsGrabbedManager ? mainMeleeWeaponsGrabbedManager.getCurrentWeaponActiveName() : "";
    SceneObject onBody => chosenName != "" ? mainMeleeWeaponsGrabbedManager.getCurrentWeaponMeshByName(chosenName) : null;

    public void toggleEditWeaponTransformValuesIngameStateState() =>
        setEditWeaponTransformValuesIngameState(!editWeaponTransformValuesIngame);

    public void setEditWeaponTransformValuesIngameState(bool state)
    {
        // With the selection forgotten, the next edited frame sees a new object and reads its pose
        // first. Without this, values left over from earlier editing would be written onto the
        // weapon.
        currentWeaponObjectTransform = null;
        currentWeaponMeshGameObject = null;
        showGizmo = false;
        editWeaponTransformValuesIngame = state;
    }

    public void toggleShowHandleGizmo()
    {
        // Read before the call below, which ends editing and also clears showGizmo.
        var shown = !showGizmo;
        setEditWeaponTransformValuesIngameState(false);
        showGizmo = shown;
        if (shown) selectCurrentWeaponObjectInGame();
    }

    public void selectCurrentWeaponObjectInGame()
    {
        // The hand goes first: a body copy is looked up only when nothing is carried. With
        // neither, both selections become null and OnFrame leaves the vectors alone.
        currentWeaponMeshGameObject = inHand ? null : onBody;
        currentWeaponObjectTransform = currentWeaponMeshGameObject ? currentWeaponMeshGameObject.Transform : inHand;
    }

    protected override void OnFrame()
    {
        if (!editWeaponTransformValuesIngame) return;
        var edited = currentWeaponObjectTransform;
        selectCurrentWeaponObjectInGame();
        var now = currentWeaponObjectTransform;
        if (!now) return;

        // The same object as last frame takes the vectors; a different one fills them. After a
        // swap from hand to body, one frame therefore reads the copy's pose, and later frames
        // write to it.
        if (now == edited)
        {
            now.LocalPosition = weaponPosition;
            now.LocalEulerAngles = weaponRotation;
        }
        else (weaponPosition, weaponRotation) = (now.LocalPosition, now.LocalEulerAngles);
    }

    public void copyTransformValuesToBuffer()
    {
        // Each pose is saved only if its object exists now, so an asset without one keeps what it
        // held. The two may thus come from different weapons.
        if (inHand) store(mainMeleeWeaponHandTransformData, melee.getCurrentMeleeWeaponTypeName(), inHand);
        if (onBody) store(mainMeleeWeaponMeshTransformData, chosenName, onBody.Transform);
    }

    static void store(meleeWeaponTransformData data, string name, Transform pose)
    {
        if (!data) return;
        data.meleeWeaponName = name;
        data.mainObjectTransformInfo = new() { objectPosition = pose.LocalPosition, objectRotation = pose.LocalRotation };
    }

    /// <summary>Both poses go to the kind of weapon that the hand's pose was taken from.</summary>
    public void pasteTransformValuesToBuffer()
    {
        if (!melee || !mainMeleeWeaponHandTransformData) return;
        // More than one entry may bear the name, and each gets the poses. A missing asset or
        // reference transform is passed over by paste.
        foreach (var info in melee.grabbedWeaponInfoList.FindAll(info => info.Name == mainMeleeWeaponHandTransformData.meleeWeaponName))
        {
            paste(mainMeleeWeaponHandTransformData, info.customGrabbedWeaponReferencePosition);
            paste(mainMeleeWeaponMeshTransformData, info.customReferencePositionToKeepObjectMesh);
        }
    }

    static void paste(meleeWeaponTransformData data, Transform reference)
    {
        if (data && reference)
            reference.SetLocalPositionAndRotation(data.mainObjectTransformInfo.objectPosition, data.mainObjectTransformInfo.objectRotation);
    }

    public void cleanPositionsOnScriptable()
    {
        var blank = new objectTransformInfo { objectRotation = Quaternion.Identity };
        foreach (var data in (meleeWeaponTransformData[])[mainMeleeWeaponHandTransformData, mainMeleeWeaponMeshTransformData])
            if (data)
            {
                data.meleeWeaponName = "";
                data.mainObjectTransformInfo = blank;
            }
    }
}
