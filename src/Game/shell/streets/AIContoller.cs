namespace Game.Shell;

/// <summary>Knows what may drive and walk through the streets, and how many of each there are. One for each scene.</summary>
public sealed class AIContoller : Component
{
    public static AIContoller manager;

    public bool showStatus = true;
    public int maxVehicles = 8, maxNPC = 8;
    /// <summary>The player's point of view; a <see cref="CreateAI"/> enters its own object here.</summary>
    public SceneObject playerCamera;
    public SceneObject[] vehiclesPrefabs = [], npcPrefabs = [];

    // ---- state

    public int currentVehicles, currentNPC;
    public Transform player;
    public List<SceneObject> npcSpawnned = [];

    protected override void OnCreate()
    {
        manager = this;
        if (playerCamera) player = playerCamera.Transform;
    }

    public void AddNPCToList(SceneObject g)
    {
        npcSpawnned.RemoveAll(static npc => !npc);
        npcSpawnned.Add(g);
    }

    public void DisableAllNPCs()
    {
        foreach (var npc in npcSpawnned)
            if (npc) npc.SetActive(false);
    }
}
