namespace Zelmar;

/// <summary>On a part of something afloat: where the floating itself is done.</summary>
public class FloatingObjectSocket : Component
{
    public FloatingObject mainFloatingObject;

    public FloatingObject getFloatingObject() => mainFloatingObject;
}
