using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A cut-scene: moves things along smooth ways, from the beginning each time its object is switched on.</summary>
public sealed class Timeline : Component
{
    /// <summary>The way of one thing, in its parent's space.</summary>
    public sealed class Track
    {
        public Transform Moved;
        /// <summary>Without one, the thing looks where it goes.</summary>
        public Transform LooksAt;
        public List<float> Times = [], X = [], Y = [], Z = [];

        public Track Key(float time, Vector3 place)
        {
            Times.Add(time);
            X.Add(place.X);
            Y.Add(place.Y);
            Z.Add(place.Z);
            return this;
        }

        public Vector3 At(float time) => new(Through(X, time), Through(Y, time), Through(Z, time));

        float Through(List<float> values, float time) =>
            Smooth.Through(CollectionsMarshal.AsSpan(Times), CollectionsMarshal.AsSpan(values), time, false);
    }

    /// <summary>Seconds of game time.</summary>
    public float Duration;
    /// <summary>In the order in which they are set: a thing that looks at another comes after it.</summary>
    public List<Track> Tracks = [];

    float began;

    public Track Move(Transform thing, Transform looksAt = null)
    {
        Tracks.Add(new() { Moved = thing, LooksAt = looksAt });
        return Tracks[^1];
    }

    protected internal override void OnEnable()
    {
        began = Time.Now;
        OnFrame();
    }

    protected internal override void OnFrame()
    {
        var time = MathF.Min(Time.Now - began, Duration);
        foreach (var track in Tracks)
        {
            var thing = track.Moved;
            thing.LocalPosition = track.At(time);
            if (track.LooksAt) thing.Rotation = Maths.LookRotation(track.LooksAt.Position - thing.Position, Vector3.UnitY, thing.Rotation);
            else thing.LocalRotation = Maths.LookRotation(track.At(time + 0.1f) - track.At(time - 0.1f), Vector3.UnitY,
                thing.LocalRotation);
        }
    }
}
