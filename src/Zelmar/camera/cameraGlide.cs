namespace Zelmar;

/// <summary>Brings a camera home to its parent's place, slowly at first and then ever faster.</summary>
static class cameraGlide
{
    /// <param name="speed">Metres per second; with 0 it is there at once.</param>
    public static IEnumerator home(Transform camera, float speed, Func<float> frameTime, Func<Vector3, Vector3, float, Vector3> blend)
    {
        const float patience = 1;
        var duration = speed > 0 ? camera.LocalPosition.Length() / speed : 0;
        for (var elapsed = 0f; duration > 0 && camera && !hasArrived() && elapsed <= duration + patience;)
        {
            elapsed += frameTime();
            camera.SetLocalPositionAndRotation(blend(camera.LocalPosition, Vector3.Zero, elapsed / duration),
                Maths.Slerp(camera.LocalRotation, Quaternion.Identity, elapsed / duration));
            yield return null;
        }
        if (camera) camera.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);

        bool hasArrived() => camera.LocalPosition.Length() < 0.01f && Maths.Angle(camera.LocalRotation, Quaternion.Identity) < 0.2f;
    }
}
