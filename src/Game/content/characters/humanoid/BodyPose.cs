using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game.Humanoid;

/// <summary>
/// A pose as an animator thinks of it, in degrees and metres, all zero when standing at ease with arms hanging.
/// It holds nothing but floats, so poses are blended number by number.
/// Everything of a limb is told as seen from its own side: out is away from the body, on the left and the right.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct BodyPose
{
    /// <summary>Where the whole body has got to since the clip began, and its heading. Becomes root motion.</summary>
    public Vector3 Travel;
    public float Heading;

    /// <summary>Hips: moved from their standing place; turned down (x), right (y), and tilted, left side down (z).</summary>
    public Vector3 Hips, HipsTurn;

    /// <summary>Bend of the whole spine and of neck and head, on top of what is below: x forward, y right, z left side down.</summary>
    public Vector3 Spine, Head;

    public Arm Left, Right;
    public Leg LeftLeg, RightLeg;

    public struct Arm
    {
        /// <summary>Upper arm: forward, away from the side, turned inwards. Seen from the chest.</summary>
        public float Swing, Out, Twist;
        public float Elbow;

        /// <summary>Forearm turned palm down; hand bent to its palm; hand bent to the thumb.</summary>
        public float Turn, Wrist, Tilt;

        /// <summary>0 open, 1 a fist.</summary>
        public float Fist;

        /// <summary>The shoulder pulled up and forward.</summary>
        public float Shrug, Reach;

        /// <summary>
        /// A place on the ground (x out, y up, z forward of where the clip began) for the palm, and how much it is held
        /// there. The angles above count for the rest.
        /// </summary>
        public Vector3 Hand;
        public float Held;

        /// <summary>How steeply the ground rises under that palm: 90 is a wall.</summary>
        public float Steep;

        public Arm(float swing, float @out = 0, float twist = 0, float elbow = 0, float turn = 0, float fist = 0) =>
            (Swing, Out, Twist, Elbow, Turn, Fist) = (swing, @out, twist, elbow, turn, fist);
    }

    public struct Leg
    {
        /// <summary>
        /// The sole's place, moved from where it stands at ease: x out, y up, z forward. It belongs to the ground, not
        /// to the body: while it stays the same the foot is planted, however the body travels.
        /// </summary>
        public Vector3 Foot;

        /// <summary>The sole turned: heel up (positive, over the ball) or toes up (negative, over the heel), and outwards.</summary>
        public float Pitch, Yaw;

        /// <summary>The knee turned outwards.</summary>
        public float Knee;

        /// <summary>1 where the leg hangs free and follows the hips by the angles below, 0 where the foot's place rules.</summary>
        public float Free;

        /// <summary>Thigh forward, out, turned outwards; knee and ankle bent (toes down).</summary>
        public float Flex, Spread, Roll, Bend, Point;
    }

    public readonly BodyPose Mirrored()
    {
        var m = this;
        m.Travel.X = -Travel.X;
        m.Heading = -Heading;
        m.Hips.X = -Hips.X;
        m.HipsTurn = Flip(HipsTurn);
        m.Spine = Flip(Spine);
        m.Head = Flip(Head);
        m.Left = Right;
        m.Right = Left;
        m.LeftLeg = RightLeg;
        m.RightLeg = LeftLeg;
        return m;

        static Vector3 Flip(Vector3 turn) => new(turn.X, -turn.Y, -turn.Z);
    }

    /// <summary>
    /// Plants a foot as seen from the body where it stands now: out, forward, turned out. While the leg is still free
    /// this is where it will come down.
    /// </summary>
    public void Tread(bool right, float @out = 0.035f, float forward = 0, float turned = 10, float free = 0)
    {
        ref var leg = ref right ? ref RightLeg : ref LeftLeg;
        var side = right ? 1 : -1;
        var rest = Skeleton.Place(HumanBone.RightFoot);
        var place = Travel + Maths.Yawed(new(side * (rest.X + @out), 0, rest.Z + forward), Heading);
        leg.Foot = new(side * place.X - rest.X, 0, place.Z - rest.Z);
        leg.Yaw = side * Heading + turned;
        leg.Pitch = 0;
        leg.Free = free;
    }

    public static readonly int Numbers = Unsafe.SizeOf<BodyPose>() / sizeof(float);

    /// <summary>The pose as its row of numbers.</summary>
    [UnscopedRef]
    public Span<float> Values => MemoryMarshal.Cast<BodyPose, float>(MemoryMarshal.CreateSpan(ref this, 1));
}
