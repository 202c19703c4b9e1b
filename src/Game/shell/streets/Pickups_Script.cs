namespace Game.Shell;

/// <summary>Cash in the street, for the player who walks into its trigger.</summary>
public sealed class Pickups_Script : Component
{
    const int Worth = 50;

    bool taken;

    protected override void OnTriggerEnter(Collider other)
    {
        // the object is there until the end of the frame, and another collider of the player may touch it before that
        if (taken || other.SceneObject.Tag != Tags.Player) return;
        taken = true;
        if (CustomGameManager.instance) ScreenActs.Show(CustomGameManager.instance.rewardImg, true);
        Stored.AddCoins(Worth);
        SceneObject.Destroy(SceneObject);
    }
}
