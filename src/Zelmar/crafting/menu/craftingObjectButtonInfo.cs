namespace Zelmar;

/// <summary>One line of a list in the crafting menu: a recipe, a thing, an ingredient or a job. Any of its parts may be missing.</summary>
public class craftingObjectButtonInfo : Component
{
    public string objectCategoryName = "";
    public string objectName = "";
    public SceneObject buttonGameObject;
    public Text objectNameText;
    public RawImage objectImage;
    /// <summary>A number of things, or the seconds that are left.</summary>
    public Text amountAvailableToCreateText;
    /// <summary>Seen on what can't be made now, and on ingredients that are missing.</summary>
    public SceneObject buttonNotAvailableAmountPanel;
    /// <summary>What it is, and so where it comes from.</summary>
    public Text objectInformationText;
    public Slider objectSlider;
    public bool objectAssigned;
    /// <summary>The very thing, in the list of one's own.</summary>
    internal inventoryInfo ownThing;

    public void assign(string categoryName, string thing, inventoryManager bag)
    {
        ownThing = null;
        objectCategoryName = categoryName;
        objectName = thing;
        objectAssigned = true;
        SceneObject.SetActive(true);
        inventoryTexts.write(objectNameText, inventoryTexts.localized(thing));
        if (objectImage) objectImage.Texture = bag.getInventoryObjectIconByName(thing);
        inventoryTexts.write(objectInformationText, inventoryTexts.localized(bag.getInventoryInfoByName(thing)?.objectInfo));
        hudParts.show(buttonNotAvailableAmountPanel, false);
    }

    public void showAmount(string text, bool enough)
    {
        inventoryTexts.write(amountAvailableToCreateText, text);
        hudParts.show(buttonNotAvailableAmountPanel, !enough);
    }

    public void showProgress(float secondsLeft, float total)
    {
        inventoryTexts.write(amountAvailableToCreateText, secondsLeft.ToString("0.#", System.Globalization.CultureInfo.InvariantCulture));
        if (!objectSlider) return;
        objectSlider.MaxValue = total;
        objectSlider.Value = secondsLeft;
    }

    public void release()
    {
        objectAssigned = false;
        ownThing = null;
        SceneObject.SetActive(false);
    }
}

/// <summary>One line of the panel of stats.</summary>
public class objectStatButtonInfo : Component
{
    public Text statNameText;
    public RawImage statImage;
    public Text statValueText;
    /// <summary>How much it can become.</summary>
    public Text extraStatValueText;
    public Slider statSlider;
    public Toggle statToggle;

    public void show(objectStatInfo stat)
    {
        SceneObject.SetActive(true);
        inventoryTexts.write(statNameText, inventoryTexts.localized(stat.Name));
        if (statImage) statImage.Texture = stat.statIcon;
        hudParts.show(statValueText, stat.statIsAmount);
        hudParts.show(statSlider, stat.statIsAmount);
        hudParts.show(statToggle, !stat.statIsAmount);
        hudParts.show(extraStatValueText, stat.statIsAmount);
        inventoryTexts.write(statValueText, Texts.Of(stat.currentFloatValue));
        inventoryTexts.write(extraStatValueText, Texts.Of(stat.maxFloatValue));
        if (statSlider)
        {
            statSlider.MaxValue = stat.maxFloatValue;
            statSlider.Value = stat.currentFloatValue;
        }
        if (statToggle) statToggle.IsOn = stat.currentBoolState;
    }
}
