namespace Game.Shell;

/// <summary>Removes what the player has left behind, so that its place in the count goes to one that is near him.</summary>
public sealed class LeavesWhenFar : Component
{
    const float SecondsBetweenLooks = 1;

    /// <summary>Metres from the player beyond which it goes when he looks away, and beyond which it goes anyway.</summary>
    public float Unseen = 160, Always = 220;

    float nextLook;

    /// <summary>Whether something of a car's size that stands there may show on the screen.</summary>
    public static bool IsInPicture(Vector3 ground)
    {
        var eye = AIContoller.manager ? AIContoller.manager.playerCamera : null;
        var view = eye ? eye.GetComponent<Camera>() : null;
        return view && view.Sees(new(ground + Vector3.Up, new(5, 2.5f, 5)));
    }

    /// <summary>Level distance: who swings high above a street is still in it. 0 without a player.</summary>
    public static float DistanceToPlayer(Vector3 place) => AIContoller.manager && AIContoller.manager.playerCamera
        ? ((AIContoller.manager.playerCamera.Transform.Position - place) with { Y = 0 }).Length()
        : 0;

    protected override void OnPhysicsStep()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;
        var distance = DistanceToPlayer(Transform.Position);
        if (distance > Always || distance > Unseen && !IsInPicture(Transform.Position)) SceneObject.Destroy(SceneObject);
    }
}
