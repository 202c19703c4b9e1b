namespace Engine;

/// <summary>
/// What the game can destroy. A reference to a destroyed object reads as none: <c>==</c>, <c>!=</c>, <c>!</c>
/// and <c>if (x)</c> know it. The operators <c>?.</c>, <c>??</c> and <c>is null</c> do not, so they are wrong here.
/// </summary>
public abstract class EngineObject
{
    internal bool Destroyed;

    // the copy that was made of this object, and in which copying: each has a number
    internal EngineObject Copy;
    internal int CopyNumber;

    public virtual string Name { get; set; } = "";

    public static implicit operator bool(EngineObject thing) => thing is not null && !thing.Destroyed;

    public static bool operator ==(EngineObject a, EngineObject b)
    {
        if (ReferenceEquals(a, b)) return true;
        var noneA = a is null || a.Destroyed;
        var noneB = b is null || b.Destroyed;
        return noneA && noneB;
    }

    public static bool operator !=(EngineObject a, EngineObject b) => !(a == b);

    public override bool Equals(object other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
    public override string ToString() => Destroyed ? "none" : $"{Name} ({GetType().Name})";
}

/// <summary>Data that objects share: copies of an object point to the same asset.</summary>
public abstract class Asset : EngineObject
{
}

/// <summary>An asset of plain public fields, written by content code and used by many components.</summary>
public abstract class DataAsset : Asset
{
}

/// <summary>Marks a private field of a component that belongs to its scene data and is copied like a public one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SceneDataAttribute : Attribute
{
}
