namespace Game.Content;

/// <summary>Takes the hero from the top of a wall over its edge, and down behind the parapet if there is one.</summary>
public sealed class RoofEdge : EdgeClimb, ICharacterHold
{
    /// <summary>Seconds of the clip: it is made for a crate, and a climber skips the hop; the hands are down; the feet are up.</summary>
    const float Begins = 0.34f, HandsDown = 0.5f, FeetUp = 0.92f;
    /// <summary>Behind a parapet he comes down so far from the wall's face, and at most so much lower.</summary>
    const float Behind = 0.72f, DeepestStep = 0.8f;

    /// <summary>From where the clip begins to the edge, which is just before the palms.</summary>
    static readonly Vector3 toEdge = new(0, ActionMoves.CrateHeight, ActionMoves.ClimbPalm.Z - 0.1f);

    /// <summary>Faces the wall.</summary>
    public Transform Edge;

    public static void AddTo(Character hero, freeClimbSystem climb)
    {
        var roof = hero.Add<RoofEdge>();
        roof.Hero = hero.Controller;
        roof.Edge = climb.climbSurfaceActionSystemTransform = new SceneObject("Roof Edge", hero.Root.Transform).Transform;
        climb.eventToActivateClimbSurfaceActionSystem.Bind(roof, static (roof, _) => roof.Climb(roof.GoOver()));
    }

    protected override void Claim(bool state) => Hero.setHold(this, state);

    IEnumerator GoOver()
    {
        if (Hero.usingAnimator) Hero.animator.CrossFade(ActionMoves.ClimbUp, 0.14f, offsetSeconds: Begins);
        var clip = Moves.Get(ActionMoves.ClimbUp);
        Vector3 At(float time) => clip.Travel(0, MathF.Min(time / clip.Length, 1)).way - toEdge;

        var astray = Edge.InverseTransformPoint(Transform.Position) - At(Begins);
        var stepDown = FindRoof(out var roof) ? roof - At(clip.Length) : Vector3.Zero;
        for (var time = Begins; time < clip.Length;)
        {
            yield return null;
            time += Time.Delta;
            var place = At(time) + astray * (1 - Maths.Ease(Maths.InverseLerp(Begins, HandsDown, time))) +
                stepDown * Maths.Ease(Maths.InverseLerp(FeetUp, clip.Length, time));
            Transform.SetPositionAndRotation(Edge.TransformPoint(place), Maths.Slerp(Transform.Rotation, Edge.Rotation, Time.Delta * 20));
        }
    }

    /// <summary>As the edge sees it; false when it is no lower than the edge.</summary>
    bool FindRoof(out Vector3 roof)
    {
        var found = Physics.Raycast(Edge.TransformPoint(new(0, 0.1f, Behind)), -Edge.Up, out var ground, DeepestStep, Hero.layer, false);
        roof = Edge.InverseTransformPoint(ground.Point);
        return found && roof.Y < -0.15f;
    }
}
