namespace Game.Content;

/// <summary>The web as one sees it: it leaves the hand in a loose spiral, and snaps straight when it holds.</summary>
static class Ropes
{
    public static readonly Color Silk = Color.Hex(0xF7FAFF);

    public static grapplingHookEffect Add(Character character, grapplingHookSystem hook)
    {
        var rope = character.AddBelow<grapplingHookEffect>("Web Rope");
        var line = rope.lineRenderer = rope.SceneObject.AddComponent<LineRenderer>();
        // thicker at the far end, or it would vanish there
        line.StartWidth = 0.025f;
        line.EndWidth = 0.13f;
        line.Enabled = false;
        line.CastsShadow = false;
        line.StartColor = line.EndColor = Silk;
        rope.lineRendererOriginPositionTransform = new SceneObject("Web Grip", character.Bone(HumanBone.RightHand)).Transform;
        rope.lineRendererTargetPositionTransform = hook.grapplingHookTipTransform;
        rope.mainCameraTransform = hook.mainCameraTransform;
        rope.layerMask = hook.layerToCheckSurfaces;

        rope.Speed = 3.5f;
        rope.DistanceSpeed = 2.6f;
        rope.Segments = 64;
        rope.Frequency = 0.16f;
        rope.Magnitude = new(0.45f);
        rope.Strength = 0.2f;
        rope.Gravity = 1;
        rope.Curve = new(new(0, 0, 6.3f, 6.3f), new(0.25f, 1), new(0.75f, -1), new(1, 0, 6.3f, 6.3f));
        rope.MagnitudeOverTime = new(new(0, 0), new(0.3f, 1), new(0.8f, 0));
        rope.MagnitudeOverDistance = new(new(0, 0), new(0.3f, 1), new(1, 0));
        rope.GravityOverDistance = new(new(0, 0, -4, -4), new(0.5f, -1), new(1, 0, 4, 4));
        rope.GravityOverTime = new(new(0.1f, 0), new(0.4f, 0.6f), new(0.75f, 0));

        hook.eventWithDirectionOnHookActive.Bind(rope, static (rope, direction) => rope.activateGrapplingHookEffect(direction));
        hook.eventOnGrapplingHookDeactivate.Bind(rope, static rope => rope.deactivateGrapplingHookEffect());
        hook.eventToSendNewGrapplingHookTipTransform.Bind(rope, static (rope, tip) => rope.setNewlineRendererTargetPositionTransform(tip));
        return rope;
    }
}
