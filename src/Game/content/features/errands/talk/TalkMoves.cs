/*
 * Defines the gestures of speakers as looping key poses and gives each a state in the animator.
 * The name constants tie it together: Add enters a clip under the name, AddStates looks it up by
 * that name and names the state after it, and a Say carries the same name as its Gesture. Add
 * therefore has to run before AddStates.
 */
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>What people do with their hands while they speak. Each goes on until the next line, or the end of the talk.</summary>
public static class TalkMoves
{
    public const string Explain = "Explain", Shrug = "Shrug Off", Point = "Point Away", Plead = "Plead", Fold = "Fold Arms", Wave = "Wave";

    /// <summary>
    /// AddStates goes by this list. A new gesture needs a constant, a clip in Add and an entry
    /// here, or it gets no state.
    /// </summary>
    static readonly string[] all = [Explain, Shrug, Point, Plead, Fold, Wave];

    public static void Add()
    {
        // one hand lays it out, then the other
        Moves.Add(Explain, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.08f }
            .Key(0, (ref p) => { p.Right = new(34, 14, 10, 74, 70, 0.15f); p.Left = new(6, 10, 8, 26, 20, 0.4f); p.Head = new(4, 0, 2); })
            .Key(0.7f, (ref p) => { p.Right = new(40, 30, 0, 62, 90, 0.1f); p.Spine.Y = -5; p.Head = new(-2, 4, -2); })
            .Key(1.5f, (ref p) =>
            {
                p.Right = new(10, 12, 8, 34, 30, 0.3f);
                p.Left = new(38, 20, 6, 72, 80, 0.1f);
                p.Spine.Y = 5;
                p.Head = new(5, -4, 3);
            })
            .Key(2.3f, (ref p) => { p.Left = new(30, 34, 0, 58, 90, 0.1f); p.Head = new(0, 0, -2); })
            .Loop(3.4f));
        // The shrug is over at 1.9 s, when the whole pose is set back to Stand. The loop lasts 4
        // s, which leaves 2.1 s of quiet before the next one.
        Moves.Add(Shrug, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.06f }
            .Key(0)
            .Key(0.4f, (ref p) =>
            {
                p.Left = p.Right = new(22, 32, -14, 78, 95, 0.1f) { Shrug = 14 };
                p.Head = new(-4, 0, 9);
            })
            .Key(1.3f, (ref p) => p.Head = new(-2, 6, 7))
            .Key(1.9f, (ref p) => p = Stand)
            .Loop(4));
        // The head turns with the arm at 0.5 s, then goes back past the middle at 1.8 s while the
        // arm stays out, as if to see whether the listener follows.
        Moves.Add(Point, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.06f }
            .Key(0)
            .Key(0.5f, (ref p) => { p.Right = new(78, 46, 0, 12, 20, 0.5f); p.Spine.Y = 16; p.Head = new(-3, 34, 0); })
            .Key(1.8f, (ref p) => { p.Right = new(82, 50, 0, 8, 20, 0.5f); p.Head = new(0, -8, 0); })
            .Key(2.6f, (ref p) => p = Stand)
            .Loop(4.2f));
        // Two poses 0.8 s apart in a loop of 1.6 s make an even sway. It never returns to Stand,
        // so the hands stay up throughout.
        Moves.Add(Plead, () => new KeyPoses(Stand) { Alive = Moves.Breathing(2, 1.4f), Drag = 0.05f }
            .Key(0, (ref p) => { p.Left = p.Right = new(48, 6, 22, 96, 60, 0.2f); p.Spine.X = 8; p.Head = new(-6, 0, 6); })
            .Key(0.8f, (ref p) => { p.Left = p.Right = new(56, 8, 20, 88, 60, 0.2f); p.Head = new(-8, 0, -6); })
            .Loop(1.6f));
        // The arms are set once at the start, and the key at 2 s writes only the head, which moves
        // to and fro over the 4 s loop.
        Moves.Add(Fold, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.05f }
            .Key(0, (ref p) =>
            {
                p.Left = new(34, 8, 52, 104, 30, 0.4f);
                p.Right = new(26, 8, 52, 98, 30, 0.4f);
                p.Spine.X = -4;
                p.Head = new(2, 6, -3);
            })
            .Key(2, (ref p) => p.Head = new(0, -8, 4))
            .Loop(4));
        // The hand waves by the elbow alone, from 110 to 78, 112 and 78 again, 0.3 s apart. Stand
        // follows at 1.9 s, and the loop of 4.5 s spaces out the waves.
        Moves.Add(Wave, () => new KeyPoses(Stand) { Alive = Moves.Breathing(3), Drag = 0.05f }
            .Key(0)
            .Key(0.4f, (ref p) => { p.Right = new(60, 70, 0, 110, 40, 0.05f); p.Head = new(-3, 0, 4); })
            .Key(0.7f, (ref p) => p.Right.Elbow = 78)
            .Key(1.0f, (ref p) => p.Right.Elbow = 112)
            .Key(1.3f, (ref p) => p.Right.Elbow = 78)
            .Key(1.9f, (ref p) => p = Stand)
            .Loop(4.5f));
    }

    public static void AddStates(HumanController animator)
    {
        // The state leads back to Grounded, blended over 0.3 s, as soon as "Dialogue Active" is
        // off. This ends a gesture, since the clips loop and would not end by themselves.
        foreach (var gesture in all)
            animator.Body.State(gesture, Moves.Get(gesture)).To(animator.Grounded, 0.3f).Unless("Dialogue Active");
    }
}
