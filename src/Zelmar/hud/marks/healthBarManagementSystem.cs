/*
 * Keeps one record for each bar owner and relays changes to the registered players.
 * addNewTargetSlider stores the owner, hands it to each player through introduce and returns the
 * number by which later calls name it. Calls that set an owner's values write them into the record
 * and then pass them on, so that addNewPlayer can replay the record for someone who joins later.
 * Settings for a single player, and the switches for all bars at once, are passed on without being
 * recorded. Turning showSlidersActive off makes players empty and find return null, which silences
 * these paths without a check in each.
 */
namespace Zelmar;

/// <summary>
/// The scene's list of everything that has a bar above it. It numbers the owners, passes each change on to every player's
/// screen, and remembers how the bars stand for a player who joins later.
/// </summary>
public class healthBarManagementSystem : Component
{
    /// <summary>A bar as its owner has described it.</summary>
    public class ownerInfo
    {
        public string Name;
        public Transform sliderOwner;
        public int ID;
        public SceneObject sliderPrefab;
        public Vector3 sliderOffset;
        public float healthAmount, maxHealthAmount, shieldAmount, maxShieldAmount;
        public Color textColor, sliderColor;
        /// <summary>
        /// located holds what the owner or a caller has set. A player's own discovery of the owner
        /// is not reported back here, so one who joins later has to discover it too.
        /// </summary>
        public bool located, visible = true, useHealthSlideInfoOnScreen, useCircleHealthSlider;
    }

    /// <summary>Off: every call is ignored.</summary>
    public bool showSlidersActive = true;
    public List<ownerInfo> healthSliderInfoList = new();
    public List<playerHealthBarManagementSystem> playerHealthBarManagementSystemList = new();
    /// <summary>The last number handed out.</summary>
    public int currentID;

    static readonly List<playerHealthBarManagementSystem> nobody = new();

    List<playerHealthBarManagementSystem> players => showSlidersActive ? playerHealthBarManagementSystemList : nobody;

    ownerInfo find(int objectID)
    {
        if (!showSlidersActive) return null;
        foreach (var owner in healthSliderInfoList)
            if (owner.ID == objectID) return owner;
        // Null for an unknown number too; the callers then skip the record, and the players ignore
        // a number they do not have.
        return null;
    }

    // ---- coming and going

    public void addNewPlayer(playerHealthBarManagementSystem newPlayer)
    {
        if (!showSlidersActive) return;
        playerHealthBarManagementSystemList.Add(newPlayer);
        // Owners destroyed since they signed up are passed over, because introduce reads the
        // owner's scene object.
        foreach (var owner in healthSliderInfoList)
            if (owner.sliderOwner) introduce(owner, newPlayer);
    }

    public void removePlayer(playerHealthBarManagementSystem player) => playerHealthBarManagementSystemList.Remove(player);

    /// <summary>The bar's number for the other operations; -1 when there are no bars.</summary>
    public int addNewTargetSlider(SceneObject sliderOwner, SceneObject sliderPrefab, Vector3 sliderOffset, float healthAmount,
        float shieldAmount, string ownerName, Color textColor, Color sliderColor, bool healthBarSliderActiveOnStart,
        bool useHealthSlideInfoOnScreen, bool useCircleHealthSlider)
    {
        if (!showSlidersActive) return -1;
        // The starting amounts also become the maxima: an owner who begins with 80 health has a
        // full bar of 80 until updateSliderMaxValue is called. The counter rises before it is
        // used, so the first owner gets 1.
        var owner = new ownerInfo
        {
            Name = ownerName, sliderOwner = sliderOwner.Transform, ID = ++currentID,
            sliderPrefab = sliderPrefab, sliderOffset = sliderOffset,
            healthAmount = healthAmount, maxHealthAmount = healthAmount, shieldAmount = shieldAmount, maxShieldAmount = shieldAmount,
            textColor = textColor, sliderColor = sliderColor, located = healthBarSliderActiveOnStart,
            useHealthSlideInfoOnScreen = useHealthSlideInfoOnScreen, useCircleHealthSlider = useCircleHealthSlider,
        };
        healthSliderInfoList.Add(owner);
        foreach (var player in players) introduce(owner, player);
        return owner.ID;
    }

    static void introduce(ownerInfo owner, playerHealthBarManagementSystem player)
    {
        // The player builds a full bar from the maximum, so the present amounts have to follow: an
        // owner at 30 of 100 is made with 100 and then set to 30. The bar must be added first,
        // because the player's setters look it up by number.
        player.addNewTargetSlider(owner.sliderOwner.SceneObject, owner.sliderPrefab, owner.sliderOffset, owner.maxHealthAmount,
            owner.maxShieldAmount, owner.Name, owner.textColor, owner.sliderColor, owner.ID, owner.located,
            owner.useHealthSlideInfoOnScreen, owner.useCircleHealthSlider);
        player.setSliderAmount(owner.ID, owner.healthAmount);
        player.setShieldSliderAmount(owner.ID, owner.shieldAmount);
        player.setSliderVisibleState(owner.ID, owner.visible);
    }

    public void removeTargetSlider(int objectID)
    {
        foreach (var player in players) player.removeTargetSlider(objectID);
        // An unknown number gives null, which Remove does not find, so the list stays as it is.
        healthSliderInfoList.Remove(find(objectID));
    }

    /// <summary>A player has found the owner gone, and removes their own bar themselves.</summary>
    public void removeElementFromObjectiveListCalledByPlayer(int objectId, SceneObject currentPlayer)
    {
        // Several players may find the same owner gone. The first to report it removes the record
        // and the others' bars; a later report finds nothing and ends here.
        if (!healthSliderInfoList.Remove(find(objectId))) return;
        foreach (var player in players)
            if (player.playerGameObject != currentPlayer) player.removeTargetSlider(objectId);
    }

    // ---- values

    public void setSliderAmount(int objectID, float sliderValue) => updateSliderAmount(objectID, sliderValue);

    public void updateSliderAmount(int objectID, float sliderValue)
    {
        find(objectID)?.healthAmount = sliderValue;
        foreach (var player in players) player.updateSliderAmount(objectID, sliderValue);
    }

    public void setShieldSliderAmount(int objectID, float sliderValue) => updateShieldSliderAmount(objectID, sliderValue);

    public void updateShieldSliderAmount(int objectID, float sliderValue)
    {
        find(objectID)?.shieldAmount = sliderValue;
        foreach (var player in players) player.updateShieldSliderAmount(objectID, sliderValue);
    }

    public void updateSliderMaxValue(int objectID, float maxSliderValue)
    {
        find(objectID)?.maxHealthAmount = maxSliderValue;
        foreach (var player in players) player.updateSliderMaxValue(objectID, maxSliderValue);
    }

    public void updateShieldSliderMaxValue(int objectID, float maxSliderValue)
    {
        find(objectID)?.maxShieldAmount = maxSliderValue;
        foreach (var player in players) player.updateShieldSliderMaxValue(objectID, maxSliderValue);
    }

    /// <summary>The height above the owner.</summary>
    public void updateSliderOffset(int objectID, float value)
    {
        // Only the height changes: (0.5, 2, 0) with a value of 3 becomes (0.5, 3, 0).
        if (find(objectID) is { } owner) owner.sliderOffset.Y = value;
        foreach (var player in players) player.updateSliderOffset(objectID, value);
    }

    public void setSliderInfo(int objectID, string newName, Color textColor, Color backgroundColor) =>
        udpateSliderInfo(objectID, newName, textColor, backgroundColor);

    public void udpateSliderInfo(int objectID, string newName, Color textColor, Color backgroundColor)
    {
        if (find(objectID) is { } owner)
        {
            owner.Name = newName;
            owner.textColor = textColor;
            owner.sliderColor = backgroundColor;
        }
        foreach (var player in players) player.udpateSliderInfo(objectID, newName, textColor, backgroundColor);
    }

    // ---- shown or hidden

    public void setSliderVisibleState(int objectID, bool state)
    {
        // Allowed is not yet shown: each player still applies their own sight check before the bar
        // appears.
        find(objectID)?.visible = state;
        foreach (var player in players) player.setSliderVisibleState(objectID, state);
    }

    public void setSliderLocatedState(int objectID, bool state)
    {
        find(objectID)?.located = state;
        foreach (var player in players) player.setSliderLocatedState(objectID, state);
    }

    public void setSliderVisibleStateForPlayer(int objectID, SceneObject player, bool state)
    {
        // This is not recorded: the next setSliderVisibleState for all players overrides it, and a
        // player who is added anew gets the common state.
        foreach (var bars in players)
            if (bars.playerGameObject == player) bars.setSliderVisibleState(objectID, state);
    }

    public void setSliderLocatedStateForPlayer(int objectID, SceneObject player, bool state)
    {
        // The record is left alone here too, so an owner can count as discovered for one player
        // and not for the rest.
        foreach (var bars in players)
            if (bars.playerGameObject == player) bars.setSliderLocatedState(objectID, state);
    }

    public void enableHealhtBars() => enableOrDisableHealhtBars(true);
    public void disableHealhtBars() => enableOrDisableHealhtBars(false);

    public void enableOrDisableHealhtBars(bool state)
    {
        // Nothing is recorded, and a player's next sight check may turn a bar the other way again.
        foreach (var player in players) player.enableOrDisableHealhtBars(state);
    }

    public void pauseOrResumeShowHealthSliders(bool state)
    {
        // True pauses and hides, false resumes.
        foreach (var player in players) player.pauseOrResumeShowHealthSliders(state);
    }
}
