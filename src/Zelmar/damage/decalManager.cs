namespace Zelmar;

/// <summary>What a hit leaves on each kind of surface: a mark, dust and a sound.</summary>
public partial class decalManager : Component
{
}
