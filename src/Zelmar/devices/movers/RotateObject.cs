namespace Zelmar;

/// <summary>Starts to turn after a while, and comes up to its speed gently.</summary>
public class RotateObject : Component
{
    /// <summary>Degrees per frame: the speed it comes up to, and its speed now.</summary>
    public Vector3 RotateOffset, RotateMulti;
    public float m_delay;
    public float m_Time;

    protected override void OnCreate() => m_Time = Time.Now;

    protected override void OnFrame()
    {
        if (Time.Now < m_Time + m_delay) return;
        RotateMulti = Maths.Lerp(RotateMulti, RotateOffset, Time.Delta);
        Transform.Rotation *= Quaternion.Euler(RotateMulti * ZLM_Utils.nominalFrames);
    }
}
