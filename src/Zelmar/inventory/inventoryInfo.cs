namespace Zelmar;

/// <summary>One kind of thing one can own; or a slot that holds some of it.</summary>
public partial class inventoryInfo
{
    public string Name = "New Object";
    /// <summary>The model, and what the thing is known by.</summary>
    public SceneObject inventoryGameObject;
    public string objectInfo = "New Description";
    public Texture icon;
    public int amount;
    /// <summary>What one unit holds, such as the rounds of a magazine.</summary>
    public int amountPerUnit;
    public bool storeTotalAmountPerUnit;

    public bool canBeDropped;
    public bool canBeCombined;
    public bool canBeExamined = true;
    public bool canBeDiscarded;

    public bool useNewBehaviorOnCombine;
    public string newBehaviorOnCombineMessage = "";
    public bool useOneUnitOnNewBehaviourCombine = true;
    public SceneObject objectToCombine;

    public bool canBeSold = true;
    public float vendorPrice;
    public float sellPrice;
    public float weight;

    /// <summary>The pickup that lies in the world.</summary>
    public SceneObject inventoryObjectPrefab;

    public inventoryInfo() { }

    /// <summary>The thing itself is shared; the pickup template stays with the catalogue.</summary>
    public inventoryInfo(inventoryInfo source) => NotBuilt.Yet();
}
