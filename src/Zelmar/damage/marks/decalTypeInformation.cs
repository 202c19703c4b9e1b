namespace Zelmar;

/// <summary>Says what an object without health is made of: a row of the <see cref="decalManager"/>'s table.</summary>
public class decalTypeInformation : Component
{
    public int impactDecalIndex;
    public string impactDecalName = "";
    public bool decalSurfaceActive = true;
    /// <summary>For what moves without a body of its own.</summary>
    public bool parentScorchOnThisObject;

    /// <summary>The names of the rows, in their order.</summary>
    public string[] impactDecalList = [];
    public string mainManagerName = "Decal Manager";
    public decalManager impactDecalManager;

    public int getDecalImpactIndex() => decalSurfaceActive ? impactDecalIndex : decalManager.noSurface;
    public bool isParentScorchOnThisObjectEnabled() => parentScorchOnThisObject;
    public void setDecalSurfaceActiveState(bool state) => decalSurfaceActive = state;

    /// <summary>An unknown name changes nothing.</summary>
    public void setNewDecalType(string decalName)
    {
        if (impactDecalList.Length == 0) getImpactListInfo();
        else checkGetDecalManager();
        var index = Array.LastIndexOf(impactDecalList, decalName);
        if (impactDecalManager && index >= 0)
        {
            impactDecalIndex = index;
            impactDecalName = decalName;
        }
    }

    public void checkGetDecalManager()
    {
        if (!impactDecalManager) impactDecalManager = hudParts.findManager<decalManager>(mainManagerName);
    }

    public void getImpactListInfo()
    {
        checkGetDecalManager();
        if (impactDecalManager) impactDecalList = [.. impactDecalManager.impactListInfo.Select(static row => row.name)];
    }
}
