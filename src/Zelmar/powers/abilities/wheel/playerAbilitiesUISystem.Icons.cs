using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>The icons that stay on the screen, with their cooldowns and countdowns.</summary>
public partial class playerAbilitiesUISystem
{
    public bool useCurrentAbilityIcon;
    public dpadIconInfo currentAbilityIcon;
    public Text currentAbilityInputText;
    /// <summary>The action whose key that text shows.</summary>
    public string abilityInputName = "";
    public Slider mainEnerySlider;
    public Slider abilitiesEnergySlider;

    public class dpadIconInfo
    {
        public string Name = "";
        public dpadDirection currentDpadDirection;
        public SceneObject iconObject;
        /// <summary>Fills up during a cooldown.</summary>
        public Image icon;
        public RawImage backgroundIcon;
        /// <summary>Shown while it holds an ability.</summary>
        public SceneObject iconActiveObject;
        public Text nameText;
        public Text limitText;
        public SceneObject limitTextObject;

        public string abilityName = "";
        public int dpadAbilityIndex = -1;
        public int abilitySlotIndex;
        public bool iconActive;
        public bool dpadIconAssigned;

        internal Routine coolDownCoroutine, limitCoroutine;
    }

    bool dpadInitialized;
    abilityInfo lastCurrentAbility;

    bool hasCurrentIcon => useCurrentAbilityIcon && currentAbilityIcon != null;

    void updateIcons()
    {
        if (!dpadInitialized && hasDpad) setDpadIconsInfo();
        dpadInitialized = true;

        // missions, triggers and buttons choose abilities too
        var current = mainPlayerAbilitiesSystem.hasCurrentAbility ? mainPlayerAbilitiesSystem.currentAbilityInfo : null;
        if (current == lastCurrentAbility) return;
        lastCurrentAbility = current;
        showOnCurrentIcon(current && current.isShownOnWheel ? abilities.IndexOf(current) : -1);
    }

    void showOnCurrentIcon(int abilityIndex)
    {
        if (!hasCurrentIcon) return;
        setDpadIconInfo(currentAbilityIcon, abilityIndex);
        if (abilityIndex < 0) return;
        if (currentAbilityInputText && playerInput) currentAbilityInputText.Content = playerInput.getButtonKey(abilityInputName);
        checkEventsOnAbilitiesAssignedOnDpad(true);
    }

    /// <param name="abilityIndex">Negative clears the icon.</param>
    public void setDpadIconInfo(dpadIconInfo icon, int abilityIndex)
    {
        var ability = abilities.ElementAtOrDefault(abilityIndex);
        icon.iconActive = icon.dpadIconAssigned = ability;
        (icon.dpadAbilityIndex, icon.abilityName) = ability ? (abilityIndex, ability.Name) : (-1, "");
        show(icon.iconActiveObject, ability);
        show(icon.iconObject, ability);
        stopActivateAbilityLimit(icon);
        StopRoutine(icon.coolDownCoroutine);
        if (!ability) return;

        if (icon.backgroundIcon) icon.backgroundIcon.Texture = ability.abilityTexture;
        if (icon.nameText) icon.nameText.Content = ability.Name;
        if (icon.icon)
        {
            icon.icon.Sprite = ability.abilitySprite;
            icon.icon.FillAmount = 1;
        }
        if (ability.isCoolingDown) showCoolDown(icon);
        else if (ability.isOnTimeLimit) showLimit(icon, ability.timeLimitLeft);
    }

    IEnumerable<dpadIconInfo> iconsHolding(string abilityName)
    {
        if (dpadIconInfoList.Find(icon => icon.iconActive && icon.abilityName == abilityName) is { } onDpad) yield return onDpad;
        if (hasCurrentIcon && currentAbilityIcon.iconActive && currentAbilityIcon.abilityName == abilityName)
            yield return currentAbilityIcon;
    }

    public void activateAbilityCoolDown(string abilityName)
    {
        foreach (var icon in iconsHolding(abilityName)) showCoolDown(icon);
    }

    public void activateAbilityLimit(string abilityName)
    {
        foreach (var icon in iconsHolding(abilityName)) showLimit(icon, abilities[icon.dpadAbilityIndex].timeLimit);
    }

    public void stopActivateAbilityLimit(dpadIconInfo icon)
    {
        StopRoutine(icon.limitCoroutine);
        show(icon.limitTextObject, false);
    }

    void showCoolDown(dpadIconInfo icon)
    {
        stopActivateAbilityLimit(icon);
        StopRoutine(icon.coolDownCoroutine);
        if (icon.icon) icon.coolDownCoroutine = StartRoutine(fillUp(icon.icon, abilities[icon.dpadAbilityIndex]));
    }

    static IEnumerator fillUp(Image picture, abilityInfo ability)
    {
        // the news of a cooldown comes just before it begins
        picture.FillAmount = ability.coolDownInProcess ? ability.readiness : 0;
        do
        {
            yield return null;
            picture.FillAmount = ability.readiness;
        }
        while (ability.coolDownInProcess);
    }

    void showLimit(dpadIconInfo icon, float seconds)
    {
        stopActivateAbilityLimit(icon);
        if (icon.limitText) icon.limitCoroutine = StartRoutine(countDown(icon, seconds));
    }

    static IEnumerator countDown(dpadIconInfo icon, float seconds)
    {
        show(icon.limitTextObject, true);
        for (var shownTenths = -1; seconds > 0; seconds -= Time.Delta)
        {
            var tenths = (int)MathF.Round(seconds * 10);
            if (tenths != shownTenths) icon.limitText.Content = FormattableString.Invariant($"{tenths / 10f:##.0}");
            shownTenths = tenths;
            yield return null;
        }
        show(icon.limitTextObject, false);
    }

    public void updateEnergySlider()
    {
        if (!useDpadPanel || SceneObject.IsTemplate || !mainEnerySlider || !abilitiesEnergySlider) return;
        abilitiesEnergySlider.MaxValue = mainEnerySlider.MaxValue;
        abilitiesEnergySlider.Value = mainEnerySlider.Value;
    }
}
