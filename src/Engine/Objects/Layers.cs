/*
 * Names the layers 0 to 31 and packs sets of them into an int, where bit n stands for layer n.
 * LayerMask.Of looks names up through Layers.Find, so a layer has to be named before a mask is
 * built from its name.
 */
namespace Engine;

/// <summary>The 32 layers by name. Content code names its own.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int IgnoreRaycast = 2;
    public const int UI = 5;

    static readonly string[] names = Names();

    static string[] Names()
    {
        var all = new string[32];
        // Unnamed layers hold "" and not null. Find turns empty names away first, since the search
        // would otherwise stop at layer 1.
        Array.Fill(all, "");
        all[Default] = "Default";
        all[IgnoreRaycast] = "Ignore Raycast";
        all[UI] = "UI";
        return all;
    }

    /// <summary>
    /// Throws outside 0 to 31. If two layers share a name, Find returns the lower one.
    /// </summary>
    public static void Name(int layer, string name) => names[layer] = name;
    public static string NameOf(int layer) => layer is >= 0 and < 32 ? names[layer] : "";

    /// <summary>-1 for an unknown name.</summary>
    public static int Find(string name) => string.IsNullOrEmpty(name) ? -1 : Array.IndexOf(names, name);
}

/// <summary>A set of layers.</summary>
public struct LayerMask(int bits) : IEquatable<LayerMask>
{
    public int Bits = bits;

    public static readonly LayerMask All = new(-1);
    public static readonly LayerMask None = new(0);
    /// <summary>All but "Ignore Raycast": what casts look at unless told otherwise.</summary>
    public static readonly LayerMask Raycast = new(~(1 << Layers.IgnoreRaycast));

    /// <summary>Unknown names are left out.</summary>
    public static LayerMask Of(params ReadOnlySpan<string> names)
    {
        // "Default" and "UI" give 1 | 32 = 33.
        var bits = 0;
        foreach (var name in names)
            if (Layers.Find(name) is >= 0 and var layer) bits |= 1 << layer;
        return new(bits);
    }

    /// <summary>
    /// Expects 0 to 31: C# shifts an int by the count modulo 32, so 32 would test bit 0.
    /// </summary>
    public readonly bool Has(int layer) => (Bits & 1 << layer) != 0;
    public static implicit operator LayerMask(int bits) => new(bits);
    public static implicit operator int(LayerMask mask) => mask.Bits;
    public readonly bool Equals(LayerMask other) => Bits == other.Bits;
    public override readonly bool Equals(object other) => other is LayerMask mask && mask.Bits == Bits;
    public override readonly int GetHashCode() => Bits;
}
