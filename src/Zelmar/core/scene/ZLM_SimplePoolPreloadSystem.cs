namespace Zelmar;

/// <summary>Fills pools before the first frame, so that the first shots of a fight create nothing.</summary>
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
