namespace Game.Content;

/// <summary>
/// Where a hero flies and dives to: where the camera looks. From behind it rests looking a little down; who leaves it
/// there wants to go level, and to see the horizon after a change to first person.
/// </summary>
public sealed class Heading : Component
{
    public playerCamera View;

    float rest;

    /// <summary>One for all modes of travel.</summary>
    public static Transform Of(playerController hero)
    {
        var view = hero.playerCameraManager as playerCamera;
        if (!view) return hero.mainCameraTransform;
        var heading = hero.mainCameraTransform.GetComponentInChildren<Heading>();
        if (!heading)
        {
            heading = new SceneObject("Heading", hero.mainCameraTransform).AddComponent<Heading>();
            heading.View = view;
        }
        return heading.Transform;
    }

    /// <summary>A saved game has chosen its view by now, and the angle that it was saved with belongs to that one.</summary>
    protected override void OnStart() => SetRest((View.lerpState ?? View.currentState).pivotRotationOffset);

    protected override void OnFrame()
    {
        var newRest = View.currentState.pivotRotationOffset;
        if (newRest == rest) return;
        View.lookAngle.Y += newRest - rest;
        SetRest(newRest);
    }

    void SetRest(float angle)
    {
        rest = angle;
        Transform.LocalRotation = Quaternion.Euler(-rest, 0, 0);
    }
}
