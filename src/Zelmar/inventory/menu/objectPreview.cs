namespace Zelmar;

/// <summary>A copy of a model in front of a camera of its own, to be turned and zoomed. For every screen that shows things.</summary>
public sealed class objectPreview(Camera camera, Transform anchor)
{
    public SceneObject objectInCamera { get; private set; }

    float? fovTarget;
    /// <summary>How the model lies best.</summary>
    Quaternion resting;
    Vector3 restingPlace;
    float flySpeed, spinAngle, spinTime, spinDuration;

    /// <param name="look">Says how the model lies best; may be missing.</param>
    public void show(SceneObject model, inventoryObject look)
    {
        clear();
        if (!model || !anchor) return;
        objectInCamera = SceneObject.Instantiate(model, anchor);
        resting = Quaternion.Euler(look ? look.meshRotationOffset : Vector3.Zero);
        objectInCamera.Transform.SetPositionAndRotation(anchor.Position + (look ? look.meshPositionOffset : Vector3.Zero), resting);
        restingPlace = objectInCamera.Transform.LocalPosition;
        foreach (var part in objectInCamera.GetComponentsInChildren<Transform>(includeInactive: true))
            part.SceneObject.Layer = anchor.SceneObject.Layer;
    }

    public void clear()
    {
        if (objectInCamera) SceneObject.Destroy(objectInCamera);
        objectInCamera = null;
        stopFlying();
        stopSpinning();
    }

    public void turn(Vector2 degrees)
    {
        if (!objectInCamera || !camera) return;
        objectInCamera.Transform.Rotate(camera.Transform.Up, -degrees.X, aboutWorldAxis: true);
        objectInCamera.Transform.Rotate(camera.Transform.Right, degrees.Y, aboutWorldAxis: true);
    }

    // ---- the field of view

    public void setFov(float degrees)
    {
        fovTarget = null;
        if (camera) camera.FieldOfView = degrees;
    }

    public void easeFovTo(float degrees) => fovTarget = degrees;

    /// <summary>Narrows the view with a step below 0, widens it with one above.</summary>
    public void zoom(float step, float narrowest, float widest)
    {
        if (camera) setFov(step < 0 ? MathF.Max(camera.FieldOfView + step, narrowest) : MathF.Min(camera.FieldOfView + step, widest));
    }

    // ---- making an entrance

    public void flyIn(float distance, float speed)
    {
        if (!objectInCamera) return;
        objectInCamera.Transform.LocalPosition = restingPlace + anchor.Forward * distance;
        flySpeed = speed;
    }

    public void spin(int turns, float seconds)
    {
        spinAngle = 360 * Math.Max(0, turns);
        spinTime = 0;
        spinDuration = seconds;
    }
    public void stopFlying() => flySpeed = 0;
    public void stopSpinning() => spinAngle = 0;

    /// <summary>Its owner calls it in each frame in which the model is seen.</summary>
    public void advance(float seconds, float fovSpeed)
    {
        if (fovTarget is { } target && camera) camera.FieldOfView = Maths.MoveTowards(camera.FieldOfView, target, seconds * fovSpeed);
        if (!objectInCamera) return;

        var model = objectInCamera.Transform;
        if (flySpeed > 0) model.LocalPosition = Maths.MoveTowards(model.LocalPosition, restingPlace, seconds * flySpeed);
        if (spinAngle == 0) return;
        spinTime += seconds;
        spinAngle *= spinTime >= spinDuration ? 0 : 1 - spinTime / spinDuration;
        model.LocalRotation = Quaternion.Euler(0, spinAngle, 0) * resting;
    }
}
