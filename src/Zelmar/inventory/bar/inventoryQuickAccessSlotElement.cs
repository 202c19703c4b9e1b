namespace Zelmar;

/// <summary>One slot of the quick-access bar.</summary>
public class inventoryQuickAccessSlotElement : Component
{
    public quickAccessSlotInfo mainQuickAccessSlotInfo = new();

    public class quickAccessSlotInfo
    {
        /// <summary>Of what it holds; of the right gun of a pair.</summary>
        public string Name = "";
        public bool slotActive;
        public SceneObject slot;
        /// <summary>The kind of armour that it takes. Empty: any.</summary>
        public string slotCategoryName = "";

        public Text amountText;
        public RawImage slotIcon;
        public RawImage rightSecondarySlotIcon;
        public RawImage leftSecondarySlotIcon;

        /// <summary>It holds the pair named below, right and left.</summary>
        public bool secondarySlotActive;
        public string firstElementName = "";
        public string secondElementName = "";

        public Text iconNumberKeyText;
        public Transform slotSelectedIconPosition;
        public SceneObject currentlySelectedIcon;
        public Graphic backgroundImage;
        public SceneObject slotMainSingleContent;
        public SceneObject slotMainDualContent;
        public SceneObject amountTextContent;

        /// <summary>The inventory's own slot, not a copy.</summary>
        public inventoryInfo inventoryInfoAssigned;

        public bool shows(string objectName) =>
            slotActive && (Name == objectName || secondarySlotActive && secondElementName == objectName);
        public bool holdsOneFirearm => slotActive && !secondarySlotActive && inventoryInfoAssigned.isFirearm;

        public bool takes(string category) =>
            string.IsNullOrEmpty(category) || string.IsNullOrEmpty(slotCategoryName) || slotCategoryName == category;
    }
}
