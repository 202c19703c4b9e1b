namespace Zelmar;

/// <summary>Stocks up on pooled objects as the scene starts: no hitch at the first shot.</summary>
public class ZLM_SimplePoolPreloadSystem : Component
{
    public bool preloadObjectsEnabled = true;
    public List<poolObjectPreloadInfo> poolObjectPreloadInfoList = new();

    protected override void OnStart()
    {
        if (preloadObjectsEnabled) preloadObjects();
    }

    public void preloadObjects()
    {
        foreach (var info in poolObjectPreloadInfoList) ZLM_PoolingSystem.Preload(info.prefabObject, info.objectAmount);
    }
}

public class poolObjectPreloadInfo
{
    public SceneObject prefabObject;
    public int objectAmount;
}
