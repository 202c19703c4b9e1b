namespace Game.Content;

/// <summary>
/// The hero's back has room for one weapon: the one that he put there last. The others are out of sight until he draws them, and so is
/// that one while he wears the quiver or the jetpack.
/// </summary>
public sealed class Baldric : Component
{
    /// <summary>Metres from the upper chest's joint to the shoulder blades.</summary>
    public const float Depth = 0.11f;
    /// <summary>Degrees from upright, towards the right shoulder.</summary>
    public const float Slant = 24;

    public playerComponentsManager Hub;

    /// <summary>What the weapons' own managers would show.</summary>
    readonly HashSet<SceneObject> hidden = [];
    string inHand, onBack = Arms.Sword.Name;
    Archer archer;
    playerCullingSystem fade;

    grabbedObjectMeleeAttackSystem Melee => Hub.mainGrabbedObjectMeleeAttackSystem;
    List<IKWeaponSystem> Guns => Hub.mainPlayerWeaponsManager.weaponsList;
    bool IsCovered => archer.Quiver.ActiveSelf || Hub.mainJetpackSystem.jetpack.ActiveSelf;
    /// <summary>With the camera so close that one looks through him, it would hang in the air.</summary>
    bool IsFaded => fade && fade.cullingActive && fade.currentCullingValue < 0.75f;

    static bool HangsOnBack(IKWeaponSystem gun) =>
        gun.weaponEnabled && !gun.hideWeaponIfKeptInThirdPerson && gun.weaponSystemManager.weaponParentBone == Holster.Back.Bone;

    static bool IsOut(IKWeaponSystem gun) => gun.carrying || gun.moving;

    protected override void OnStart()
    {
        archer = GetComponent<Archer>();
        if (Hub) fade = Hub.mainPlayerCamera.GetComponent<playerCullingSystem>();
    }

    protected override void OnLateFrame()
    {
        if (!Hub) return;
        var held = Held();
        if (inHand != null && held != inHand) onBack = inHand;
        inHand = held;

        var shown = IsCovered || IsFaded ? null : onBack;
        Melee.shieldBackMountPoint.SceneObject.SetActive(shown == Arms.Sword.Name);
        if (Hub.mainPlayerController.isPlayerOnFirstPerson()) return;

        foreach (var gun in Guns)
            if (HangsOnBack(gun))
                Allow(gun.weaponSystemManager.weaponSettings.weaponMesh, IsOut(gun) || gun.getWeaponSystemName() == shown);

        foreach (var arm in Hub.mainMeleeWeaponsGrabbedManager.meleeWeaponGrabbedInfoList)
        {
            if (!arm.weaponMesh || !arm.carryingWeapon || arm.objectThrown) continue;
            if (arm.Name == inHand) hidden.Remove(arm.weaponMesh);
            else Allow(arm.weaponMesh, arm.Name == shown);
        }
    }

    string Held()
    {
        foreach (var gun in Guns)
            if (IsOut(gun) && HangsOnBack(gun)) return gun.getWeaponSystemName();
        var weapon = Melee.currentMeleeWeapon;
        return Melee.carryingObject && weapon && weapon.weaponMesh.ActiveSelf ? weapon.weaponName : null;
    }

    void Allow(SceneObject model, bool seen)
    {
        if (seen)
        {
            if (hidden.Remove(model)) model.SetActive(true);
        }
        else if (model.ActiveSelf)
        {
            hidden.Add(model);
            model.SetActive(false);
        }
    }
}
