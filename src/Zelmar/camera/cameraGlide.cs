namespace Zelmar;

/// <summary>How a camera goes from one picture to another.</summary>
static class cameraGlide
{
    /// <summary>It pans and tilts. By the shortest way the horizon would roll; that is for those who stand on walls.</summary>
    public static Quaternion turn(Quaternion from, Quaternion to, float share)
    {
        const float mostRoll = 30;
        var (first, last) = (from.ToEuler(), to.ToEuler());
        if (MathF.Abs(Maths.DeltaAngle(0, first.Z)) > mostRoll || MathF.Abs(Maths.DeltaAngle(0, last.Z)) > mostRoll)
            return Maths.Slerp(from, to, share);
        return Quaternion.Euler(Maths.LerpAngle(first.X, last.X, share), Maths.LerpAngle(first.Y, last.Y, share),
            Maths.LerpAngle(first.Z, last.Z, share));
    }

    /// <summary>Part of its way to rest below its parent, from where it hung there at the start.</summary>
    public static void bringHome(Transform camera, Vector3 from, Quaternion turnedFrom, Vector3 rest, float share)
    {
        camera.LocalPosition = Maths.Lerp(from, rest, share);
        var parent = camera.Parent ? camera.Parent.Rotation : Quaternion.Identity;
        camera.Rotation = turn(parent * turnedFrom, parent, share);
    }

    /// <summary>Home to its parent's place, slowly at first and then ever faster.</summary>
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
