namespace Zelmar;

/// <summary>Carries the record of one slot, so that a copy of the slot has its own.</summary>
public class abilitySlotElement : Component
{
    public playerAbilitiesUISystem.abilitySlotInfo slotInfo = new();

    /// <summary>One copy of the template for each ability; the template is hidden afterwards.</summary>
    internal static IEnumerable<playerAbilitiesUISystem.abilitySlotInfo> copyFor(List<abilityInfo> abilities, SceneObject template,
        Transform parent)
    {
        for (var i = 0; i < abilities.Count; i++)
        {
            var copy = SceneObject.Instantiate(template, parent);
            copy.Name = "Ability Slot " + (i + 1);
            copy.Transform.LocalScale = Vector3.One;

            var slot = copy.GetComponent<abilitySlotElement>().slotInfo;
            slot.Name = abilities[i].Name;
            slot.abilityDescription = abilities[i].abilityDescription;
            slot.abilityIndex = i;
            slot.abilityIcon.Texture = slot.abilityTexture = abilities[i].abilityTexture;
            slot.abilityIcon.Transform.Rotation = Quaternion.Identity;
            if (slot.nameText) slot.nameText.Content = slot.Name;
            yield return slot;
        }
        template.SetActive(false);
    }
}
