using System.Numerics;

namespace Playtest;

/// <summary>Cameras that go along with the hero and share the screen, to judge a pose from several sides in one picture.</summary>
static class Watchers
{
    const float Distance = 3.6f, Height = 1;

    static SceneObject rig;

    public static void Place(Transform hero, float[] degrees)
    {
        if (rig) SceneObject.DestroyNow(rig);
        rig = new("Watchers", hero);
        for (var i = 0; i < degrees.Length; i++)
        {
            var camera = new SceneObject("Watcher", rig.Transform).AddComponent<Camera>();
            var turn = Quaternion.Euler(0, degrees[i] + 180, 0);
            camera.Transform.SetLocalPositionAndRotation(Vector3.Transform(new(0, Height, -Distance), turn), turn);
            camera.FieldOfView = 36;
            camera.Depth = 50 + i;
            camera.FarPlane = 60;
            camera.Viewport = new(i / (float)degrees.Length, 0, 1f / degrees.Length, 1);
        }
    }
}
