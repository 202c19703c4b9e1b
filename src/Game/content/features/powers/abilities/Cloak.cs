namespace Game.Content;

/// <summary>In stealth the hero is a pale shape to the player, and nothing to his enemies.</summary>
public sealed class Cloak : Component
{
    public static readonly Color Tint = Color.Hex(0x8FD8FF);

    static readonly Material pale = new(Tint.WithAlpha(0.3f), "Transparent");

    public playerController Hero;

    readonly List<(Renderer Part, List<Material> Own)> covered = [];

    public void Wear(bool state)
    {
        Hero.setStealthModeActiveState(state);
        foreach (var (part, own) in covered)
            if (part) part.SharedMaterials = own;
        covered.Clear();
        if (!state) return;

        // and all that he carries, drawn or not
        foreach (var part in GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            if (part is not (MeshRenderer or SkinnedMeshRenderer)) continue;
            covered.Add((part, part.SharedMaterials));
            part.SharedMaterials = [.. part.SharedMaterials.Select(static _ => pale)];
        }
    }
}
