namespace Game.Content;

/// <summary>
/// Between two near walls there is no room for a camera behind the hero, and it would end up before him. It stays outside instead, and
/// sees him through the wall.
/// </summary>
sealed class SlideView : Component
{
    /// <summary>From one wall to the other.</summary>
    const float LongestJump = 1;

    public wallSlideJumpSystem Slide;
    public playerController Body;
    public playerCamera View;

    float lastOnWall = float.MinValue;
    bool isOutside;

    protected override void OnFrame()
    {
        if (Slide.behaviorCurrentlyActive) lastOnWall = Time.Now;
        var wanted = Time.Now < lastOnWall + LongestJump && !Body.playerOnGround;
        if (!wanted && !isOutside) return;
        isOutside = wanted;
        View.cameraCollisionAlwaysActive = View.currentState.cameraCollisionActive = !wanted;
    }
}
