namespace Zelmar;

/// <summary>A zone that shows a hint to every player who stands in it.</summary>
public class infoPanelOnScreenSystem : Component
{
    public bool infoPanelEnabled = true;
    /// <summary>Off for good once the last player has left.</summary>
    public bool showPanelInfoOnlyFirstTime;
    public List<string> tagsToCheck = new();
    public LayerMask layermaskToCheck;

    // ---- what it shows

    /// <summary>Which of the player's panels: "Little", "Default", "Big", "Large" or "Extra Large".</summary>
    public string panelName = "Default";
    /// <summary>"-ACTION NAME-" in it becomes the key of <see cref="includedActionNameOnText"/>.</summary>
    public string panelOnScreenText;
    public string includedActionNameOnText;
    public bool usePanelNameText;
    /// <summary>The title.</summary>
    public string panelNameText;
    public bool setImageOnPanel;
    public Texture imageOnPanel;

    // ---- where

    /// <summary>The zone itself when empty.</summary>
    public Transform objectToFollow;
    public Vector3 panelOffset;
    /// <summary>At the panel's own place on the screen instead.</summary>
    public bool useFixedPanelPosition;
    public bool useSeparatedTransformForEveryView;
    public Transform transformForThirdPerson;
    public Transform transformForFirstPerson;

    public List<SceneObject> playerFoundList = new();
    public SceneObject currentPlayer;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void checkTriggerInfo(Collider other, bool isEnter)
    {
        var player = other.SceneObject;
        if (!infoPanelEnabled || !layermaskToCheck.Has(player.Layer) || !tagsToCheck.Contains(player.Tag)) return;
        if (isEnter)
        {
            if (!playerFoundList.Contains(player)) playerFoundList.Add(player);
            currentPlayer = player;
            enableOrdisablePanelInfoFromPlayer(player, enablePanel: true);
            return;
        }
        playerFoundList.Remove(player);
        enableOrdisablePanelInfoFromPlayer(player, enablePanel: false);
        if (playerFoundList.Count > 0) return;
        currentPlayer = null;
        if (showPanelInfoOnlyFirstTime) disablePanelText();
    }

    public void enableOrdisablePanelInfoFromPlayer(SceneObject playerToCheck, bool enablePanel)
    {
        var hub = playerToCheck ? playerToCheck.GetComponent<playerComponentsManager>() : null;
        var panels = hub ? hub.getPlayerInfoPanelOnScreenSystem() : null;
        if (!panels) return;
        if (!objectToFollow) objectToFollow = Transform;
        if (enablePanel) panels.getNewPanelInfo(this);
        else panels.disablePanelInfo(objectToFollow);
    }

    /// <summary>For good.</summary>
    public void disablePanelText()
    {
        disablePanelInfoFromAllPlayersRemotely();
        infoPanelEnabled = false;
        SceneObject.SetActive(false);
    }

    public void disablePanelInfoFromAllPlayersRemotely()
    {
        foreach (var player in playerFoundList) enableOrdisablePanelInfoFromPlayer(player, enablePanel: false);
    }
}
