using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>His hands while he makes something: small things between his fingers, others with a hammer on the bench.</summary>
static class CraftMoves
{
    const string InHand = "Craft Simple Object", OnBench = "Craft On Workbench";

    public static void Use(craftingSystem craft)
    {
        craft.useAnimationOnCraftObjectAnywhere = craft.useAnimationOnCraftObjectOnWorkbench = true;
        craft.animationNameOnCraftAnywhere = InHand;
        craft.animationNameOnCraftOnWorkbench = OnBench;
    }

    public static void Add()
    {
        Moves.Add(InHand, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.05f }
            .Key(0)
            .Key(0.25f, (ref p) => { p.Left = p.Right = new(38, 4, 30, 92, 60, 0.4f); p.Spine.X = 8; p.Head = new(22, 0, 0); })
            .Key(0.5f, (ref p) => { p.Right = new(46, 10, 26, 84, 20, 0.6f); p.Left.Elbow = 98; p.Head.Y = -5; })
            .Key(0.75f, (ref p) => { p.Right = new(36, 2, 32, 96, 80, 0.6f); p.Left.Elbow = 90; p.Head.Y = 5; })
            .Key(1, (ref p) => { p.Right = new(46, 10, 26, 84, 20, 0.6f); p.Left.Elbow = 98; p.Head.Y = -3; })
            .Key(1.4f, (ref p) => p = Stand));
        Moves.Add(OnBench, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.05f }
            .Key(0)
            .Key(0.3f, (ref p) =>
            {
                p.Left = new(44, 10, 20, 62, 70, 0.3f);
                p.Head = new(20, -4, 0);
                Raise(ref p);
            })
            .Key(0.45f, Strike)
            .Key(0.75f, Raise)
            .Key(0.9f, Strike)
            .Key(1.5f, (ref p) => p = Stand));

        static void Raise(ref BodyPose p)
        {
            p.Right = new(70, 24, 4, 112, 30, 0.9f);
            p.Spine.X = 12;
        }
        static void Strike(ref BodyPose p)
        {
            p.Right = new(48, 8, 16, 44, 30, 0.9f);
            p.Spine.X = 20;
        }
    }

    public static void AddStates(HumanController animator)
    {
        foreach (var name in new[] { InHand, OnBench })
            animator.Body.State(name, Moves.Get(name)).To(animator.Grounded, 0.25f).After(0.95f);
    }
}
