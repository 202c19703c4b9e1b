using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>Lays the slots out.</summary>
public partial class playerAbilitiesUISystem
{
    /// <summary>Otherwise the wheel leaves gaps for abilities that are still to be found.</summary>
    public bool showOnlyEnabledAbilitySlots;

    /// <summary>Many slots shrink and move outwards.</summary>
    public bool useSlotsChangeScale;
    public int numberOfSlotsToChangeScale;
    /// <summary>With so many slots they would have shrunk to nothing.</summary>
    public float slotScale;
    public float minSlotScale = 0.3f;
    public float slotHeightOffset;
    public float wheelRadius = 880;

    public class abilitySlotInfo
    {
        public string Name = "";
        public string abilityDescription = "";
        public int abilityIndex;
        /// <summary>Placed and shown.</summary>
        public bool slotActive;
        /// <summary>For the entries of the editor's list.</summary>
        public bool slotVisible = true;

        public SceneObject slot;
        public RectTransform slotRectTransform;
        public Transform slotPivot;
        /// <summary>Shrinks and moves outwards when there are many.</summary>
        public RectTransform slotCenter;
        /// <summary>Grows while it is pointed at.</summary>
        public Transform innerSlot;
        public RawImage abilityIcon;
        public Texture abilityTexture;
        public Text nameText;
        /// <summary>Covers as much of the slot as is left of its cooldown.</summary>
        public Image coolDownCover;
        public SceneObject currentAbilitySelectedIcon;

        public dpadDirection currentDpadDirection;
        public SceneObject dpadIcon, upDpadIcon, downDpadIcon, leftDpadIcon, rightDpadIcon;

        internal Routine sizeCoroutine;
    }

    public void udpateSlotsInfo() => updateSlotsInfo();

    public void updateSlotsInfo()
    {
        var anglePerSlot = Maths.Divide(360, showOnlyEnabledAbilitySlots
            ? abilities.Count(static ability => ability.isShownOnWheel && ability.addAbilityToUIWheelActive)
            : mainPlayerAbilitiesSystem.getNumberOfAbilitiesCanBeShownOnWheelSelection());

        var placed = 0;
        foreach (var slot in abilitySlotInfoList)
        {
            var ability = abilities[slot.abilityIndex];
            slot.slotActive = ability.isShownOnWheel && ability.addAbilityToUIWheelActive && slot.abilityIndex <= numberOfAbilitySlots;
            slot.slot.SetActive(slot.slotActive);
            if (slot.slotActive) place(slot, currentAngle: placed++ * anglePerSlot);
        }

        if (useWheelMenu && useSlotsChangeScale) fitSlots(placed);
        if (placed == 0) selectAbilitySlots(false);
        updateDpadIconsOnWheelMenu();
        showReadiness();
    }

    void place(abilitySlotInfo slot, float currentAngle)
    {
        if (useWheelMenu) slot.slot.Transform.Rotation = Quaternion.Euler(0, 0, currentAngle);
        slot.abilityIcon.Transform.Rotation = Quaternion.Identity;

        var isCurrent = abilities[slot.abilityIndex] == mainPlayerAbilitiesSystem.currentAbilityInfo;
        show(slot.currentAbilitySelectedIcon, isCurrent);
        if (isCurrent) describe(slot);
    }

    void fitSlots(int count)
    {
        var isCrowded = count >= numberOfSlotsToChangeScale;
        var scale = isCrowded ? MathF.Max(minSlotScale, 1 - Maths.Divide(count, slotScale)) : 1;
        var height = isCrowded ? Maths.Clamp(Maths.Divide(wheelRadius, slotHeightOffset) * count, 0, wheelRadius) : 0;
        foreach (var slot in abilitySlotInfoList)
        {
            slot.slotCenter.LocalScale = new(scale);
            slot.slotCenter.AnchoredPosition = new(0, height);
        }
    }

    void describe(abilitySlotInfo slot)
    {
        if (!currentAbilityNameText) return;
        if (!string.IsNullOrEmpty(slot.Name)) currentAbilityNameText.Content = slot.Name;
        if (abilityDescriptionText) abilityDescriptionText.Content = slot.abilityDescription ?? "";
    }

    void showReadiness()
    {
        foreach (var slot in abilitySlotInfoList)
            if (slot.coolDownCover) slot.coolDownCover.FillAmount = 1 - abilities[slot.abilityIndex].readiness;
    }

    public void updateDpadIconsOnWheelMenu()
    {
        for (var i = 0; i < abilitySlotInfoList.Count; i++)
        {
            var slot = abilitySlotInfoList[i];
            if (!slot.slotActive) continue;
            var icon = dpadIconHolding(slot.abilityIndex);
            show(slot.dpadIcon, icon != null);
            if (icon == null) continue;

            icon.abilitySlotIndex = i;
            var direction = slot.currentDpadDirection = icon.currentDpadDirection;
            if (slot.dpadIcon) slot.dpadIcon.Transform.Rotation = Quaternion.Identity;
            show(slot.upDpadIcon, direction == dpadDirection.up);
            show(slot.downDpadIcon, direction == dpadDirection.down);
            show(slot.leftDpadIcon, direction == dpadDirection.left);
            show(slot.rightDpadIcon, direction == dpadDirection.right);
        }
    }
}
