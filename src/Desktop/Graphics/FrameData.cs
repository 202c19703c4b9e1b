using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Desktop.Graphics;

/// <summary>What every shader knows of the frame: the same fields, in the same order, as in Shaders/frame.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
struct FrameData
{
    public const int MostLamps = 8;

    public Matrix4x4 WorldToClip, ClipToWorld, WorldToNearShadow, WorldToFarShadow;
    public Vector4 Eye, EyeForward, SunDirection, SunLight, SkyLight, GroundLight, Zenith, Horizon;
    public Vector4 NearShadow, FarShadow, Overhead, Subject, Ground, CutAway;
    public Lamps LampPlace, LampLight, LampDirection;

    [InlineArray(MostLamps)]
    public struct Lamps { Vector4 first; }
}
