namespace Game.Content;

/// <summary>The hero on four legs: almost twice as fast, with a long leap and a pounce. <see cref="Set"/> changes him.</summary>
public sealed class Beast : customCharacterControllerSystem
{
    public const string Shape = "Beast";

    const float PounceReach = 1.5f, PounceDamage = 45;

    public Transform Skeleton, Neck;

    playerController hero;
    (float air, float sprintAir, float jump, float sprintJump) ownLeap;
    float lean;

    /// <summary>Turns a character that has the <see cref="BeastFeature"/> into the beast, or back.</summary>
    public static void Set(playerComponentsManager character, bool on)
    {
        var shapes = character.mainCustomCharacterControllerManager;
        if (on) shapes.setCustomCharacterControllerState(Shape);
        else if (shapes.currentCharacterControllerName == Shape) shapes.disableCustomCharacterControllerState();
    }

    public override void setCharacterControllerActiveState(bool state)
    {
        if (state == characterControllerActive) return;
        Skeleton.SceneObject.SetActive(state);
        base.setCharacterControllerActiveState(state);

        hero = mainAnimator.GetComponent<playerController>();
        hero.crouchInputPaused = state;
        if (state) ownLeap = (hero.airSpeed, hero.sprintAirSpeed, hero.jumpPower, hero.sprintJumpPower);
        SetLeap(state ? (BeastMoves.GallopSpeed, BeastMoves.SprintSpeed, 12, 13.5f) : ownLeap);
    }

    void SetLeap((float air, float sprintAir, float jump, float sprintJump) leap) =>
        (hero.airSpeed, hero.sprintAirSpeed, hero.jumpPower, hero.sprintJumpPower) = leap;

    /// <summary>It leans into a curve, and its head goes first.</summary>
    protected override void OnLateFrame()
    {
        if (!characterControllerActive || hero.ragdollCurrentlyActive) return;
        lean = Maths.Lerp(lean, Maths.Clamp(turnAmount, -1, 1), 8 * Time.Delta);
        Skeleton.LocalRotation = Quaternion.Euler(0, 0, -lean * 14 * MathF.Min(forwardAmount, 1.5f));
        Neck.Rotation = Maths.AngleAxis(lean * 35, hero.Transform.Up) * Neck.Rotation;
    }

    /// <summary>Strikes everybody who is before its paws.</summary>
    public void Maul()
    {
        var paws = hero.Transform.TransformPoint(new(0, 0.8f, 1.1f));
        foreach (var prey in Physics.OverlapSphere(paws, PounceReach, Masks.Characters | Masks.LooseThings, hitTriggers: false))
        {
            if (prey.SceneObject == hero.SceneObject) continue;
            applyDamage.checkHealth(hero.SceneObject, prey.SceneObject, PounceDamage, -hero.Transform.Forward, prey.ClosestPoint(paws),
                hero.SceneObject, damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally: true, damageReactionID: -1, damageTypeID: -1);
        }
    }
}
