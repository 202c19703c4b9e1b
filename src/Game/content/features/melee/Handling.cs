namespace Game.Content;

/// <summary>The weapon in the hand: how the arms carry it between blows, and whom its blades meet in a swing.</summary>
public sealed class Handling : Component
{
    /// <summary>The animator's numbers for each arm: a <see cref="Carry"/>.</summary>
    public const string RightArm = "Right Arm Carry ID", LeftArm = "Left Arm Carry ID";

    /// <summary>In first person no arm swings, and a blow goes straight ahead: so high, so far and so wide.</summary>
    const float ChestHeight = 1.25f, Reach = 1.1f, Width = 0.45f;

    public playerComponentsManager Hub;
    public Wielder Wielder;

    readonly BladePath first = new(), second = new();
    grabPhysicalObjectMeleeAttackSystem weapon;
    Arm arm;
    (Carry Right, Carry Left) carried;

    grabbedObjectMeleeAttackSystem Melee => Hub.mainGrabbedObjectMeleeAttackSystem;
    playerController Body => Hub.mainPlayerController;

    protected override void OnLateFrame()
    {
        if (!Hub) return;
        var inHand = Melee.carryingObject && !Melee.objectThrown ? Melee.currentMeleeWeapon : null;
        if (inHand != weapon)
        {
            weapon = inHand;
            arm = inHand ? Arms.Named(inHand.weaponName) : null;
        }
        var armed = weapon && arm != null;

        var inUse = Melee.attackInProcess || Melee.blockActive || Melee.cuttingModeActive;
        Hold(armed && !inUse && !Wielder.IsThrowing && !Body.actionActive && Body.canMove);
        if (armed && Melee.attackInProcess) Swing();
        else
        {
            first.End();
            second.End();
        }
    }

    void Hold(bool atEase)
    {
        var wanted = !atEase ? default : (arm.Carried, arm.IsPair ? arm.Carried : Melee.shieldActive ? Carry.Shield : Carry.None);
        if (wanted == carried) return;
        carried = wanted;
        Body.animator.SetInteger(RightArm, (int)carried.Right);
        Body.animator.SetInteger(LeftArm, (int)carried.Left);
    }

    void Swing()
    {
        var (edge, pair) = (Melee.currentHitCombat, weapon.mainDualWieldMeleeWeaponObjectSystem);
        if (pair) Swing(second, pair.meleeWeaponObject, pair.mainHitCombat);
        if (weapon) Swing(first, weapon.Transform, edge);
    }

    void Swing(BladePath path, Transform blade, hitCombat edge)
    {
        // its own trigger would hit things a second time
        edge.setMainColliderEnabledState(false);
        var chest = Transform.Position + Transform.Up * ChestHeight;
        if (Body.isPlayerOnFirstPerson()) path.Cut(edge, chest, chest + Transform.Forward * Reach, Transform.Up, Width);
        else path.Follow(Transform, blade, arm.Length, edge);
    }
}
