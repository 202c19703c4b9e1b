using static Game.Shell.ScreenActs;

namespace Game.Shell;

/// <summary>Offers the glider while the hero is high above the ground.</summary>
public sealed class GroundDistanceChecker : Component
{
    const float GlidingHeight = 5;

    public LayerMask groundLayer;
    public float raycastDistance = 1;
    /// <summary>The height last measured; with no ground in reach, the length of the ray.</summary>
    public float distance;
    public Animator anim;
    public SceneObject[] gliderBtns = [];
    public SceneObject playerShadow;

    protected override void OnFrame()
    {
        var found = Physics.Raycast(Transform.Position, -Vector3.UnitY, out var ground, raycastDistance, groundLayer, false);
        distance = found ? ground.Distance : raycastDistance;
        if (gliderBtns.Length == 0) return;
        var high = distance > GlidingHeight && anim && !anim.GetBool("OnGround") && Stored.IsOn(Stored.PlayedForFirst);
        Show(gliderBtns, high);
        Show(playerShadow, !high);
    }
}
