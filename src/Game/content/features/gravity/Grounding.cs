namespace Game.Content;

/// <summary>Gives the hero his normal gravity back when he asks for it, or would hover, or fall into the sky, for ever.</summary>
public sealed class Grounding : Component
{
    const float FarthestSurface = 150, SecondsIntoTheVoid = 1.2f, SecondsToChoose = 8;

    public gravitySystem Gravity;

    float lostFor, choosingFor;

    public void StandUp()
    {
        if (Gravity.zeroGravityModeOn) Gravity.inputResetRotationOnZeroGravity();
        else Gravity.inputSetGravityPowerState(false);
    }

    protected override void OnPhysicsStep()
    {
        if (!Gravity) return;
        lostFor = FallsIntoTheVoid() ? lostFor + Time.Delta : 0;
        choosingFor = Gravity.choosingDirection ? choosingFor + Time.Delta : 0;
        if (choosingFor > SecondsToChoose) Gravity.disableGravityPowerIfOnAir();
        // a ragdoll falls the usual way, so he has to get up that way, too
        if (lostFor > SecondsIntoTheVoid || Gravity.gravityPowerActive && Gravity.playerControllerManager.ragdollCurrentlyActive)
            Gravity.deactivateGravityPower();
    }

    bool FallsIntoTheVoid()
    {
        if (!Gravity.gravityPowerActive || Gravity.onGround || Gravity.choosingDirection || Gravity.zeroGravityModeOn) return false;
        var down = Gravity.powerActivated ? Gravity.gravityDirection : -Gravity.currentNormal;
        return !Physics.Raycast(Transform.Position + Transform.Up, down, FarthestSurface, Masks.Scenery, hitTriggers: false);
    }
}
