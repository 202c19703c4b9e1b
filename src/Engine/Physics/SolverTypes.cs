/*
 * Reinterprets vectors and quaternions bit for bit between the engine's and the solver's types;
 * BitCast throws if their sizes differ.
 */
using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The solver's vectors and quaternions lie in memory as ours do.</summary>
static class SolverTypes
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static JVector ToSolver(this Vector3 value) => Unsafe.BitCast<Vector3, JVector>(value);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 ToEngine(this JVector value) => Unsafe.BitCast<JVector, Vector3>(value);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static JQuaternion ToSolver(this Quaternion value) => Unsafe.BitCast<Quaternion, JQuaternion>(value);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Quaternion ToEngine(this JQuaternion value) => Unsafe.BitCast<JQuaternion, Quaternion>(value);

    /// <summary>
    /// One NaN or infinity spoils the sum, so a single test covers all three; finite values whose
    /// sum overflows also give false.
    /// </summary>
    public static bool IsFinite(Vector3 value) => float.IsFinite(value.X + value.Y + value.Z);
}
