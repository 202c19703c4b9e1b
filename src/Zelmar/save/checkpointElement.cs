namespace Zelmar;

/// <summary>Saves the game of whoever comes through.</summary>
public class checkpointElement : Component
{
    /// <summary>From 1 on.</summary>
    public int checkpointID;
    /// <summary>Also when the last save was made here.</summary>
    public bool overwriteThisCheckpoint;
    public List<string> tagToSave = new();
    public bool saveInEveryTriggerEnter;
    public bool useCustomSaveTransform;
    public Transform customSaveTransform;
    public bool checkpointAlreadyFound;

    public bool useEventOnCheckpointActivated;
    public EventList eventOnCheckpointActivated = new();

    public checkpointSystem checkpointManager;
    public Collider mainCollider;

    /// <summary>Where the player appears again; none for where he stood.</summary>
    internal Transform saveTransform => useCustomSaveTransform ? customSaveTransform : null;

    public void setCheckPointManager(checkpointSystem manager) => checkpointManager = manager;

    /// <summary>The trigger rests for a second: a player who is put into the scene here has not come through.</summary>
    protected override void OnCreate()
    {
        if (mainCollider) KeepOn(Wait.Seconds(1), waiting => mainCollider.Enabled = !waiting);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!checkpointManager) checkpointManager = SceneObject.FindComponent<checkpointSystem>();
        if (!checkpointManager || !checkpointManager.checkpointSystemEnabled) return;
        if (checkpointAlreadyFound && !saveInEveryTriggerEnter || !tagToSave.Contains(other.SceneObject.Tag)) return;
        var hub = other.SceneObject.GetComponent<playerComponentsManager>();
        if (!hub) return;

        if (hub.mainSaveGameSystem)
        {
            checkpointAlreadyFound = true;
            hub.mainSaveGameSystem.saveGameCheckpoint(saveTransform, checkpointID, checkpointManager.checkpointSceneID,
                overwriteThisCheckpoint, savingGameToChangeScene: false, autoSaveGameOnSceneChangeEnabled: true);
        }
        checkpointManager.setCurrentCheckpointElement(Transform);
        if (useEventOnCheckpointActivated) eventOnCheckpointActivated.Invoke();
    }
}
