namespace Zelmar;

/// <summary>The scene's marked objects. It numbers and tints them; each player shows copies of the markers on his own screen.</summary>
public class screenObjectivesSystem : Component
{
    public class objectiveIconElement
    {
        public string name;
        public objectiveIconInfo iconInfoElement;
        public bool changeObjectiveColors = true;
        public Color objectiveColor;
        /// <summary>The close distance for callers who give a negative one.</summary>
        public float minDefaultDistance = 10;
    }

    public class objectiveInfo
    {
        public string Name;
        public SceneObject mapObject;
        public int ID;
        /// <summary>It ends when a player comes that close.</summary>
        public bool useCloseDistance;
        public float closeDistance;
        public bool showOffScreenIcon, showDistance, showDistanceOffScreen;
        /// <summary>Metres above the object.</summary>
        public float iconOffset;
        public bool showIconPaused;

        // ---- of the registry's own
        public bool iconRemoved;
        /// <summary>It brought no icon to the map, and so takes none away: an enemy stays on it when a weapon lets go of him.</summary>
        public bool leavesMapIcon;
        public List<Material> materials = new();
        public List<Color> originalColor = new();

        // ---- of a player's copy
        public RectTransform iconTransform;
        public SceneObject onScreenIcon, offScreenIcon;
        public Text iconText;
        public float lastDistance;
        /// <summary>Where the icon has it, as long as there is room.</summary>
        internal Vector2 distancePlace;
        internal objectiveIconInfo kind;

        // ---- of this frame
        internal float distance;
        internal bool needsArrow, standsBack;
        /// <summary>In pixels, with the depth as z.</summary>
        internal Vector3 screenPoint;

        internal objectiveInfo copy() => (objectiveInfo)MemberwiseClone();
    }

    public bool showObjectivesActive = true;
    public List<objectiveIconElement> objectiveIconList = new();
    public List<objectiveInfo> objectiveList = new();
    public List<playerScreenObjectivesSystem> playerScreenObjectivesList = new();
    public mapCreator mapCreatorManager;
    public int currentID;

    IEnumerable<playerScreenObjectivesSystem> players => playerScreenObjectivesList.Where(static player => player);

    protected override void OnCreate() => findMap();

    internal bool findMap() => mapCreatorManager || (mapCreatorManager = SceneObject.FindComponent<mapCreator>());

    public void addNewPlayer(playerScreenObjectivesSystem newPlayer)
    {
        if (showObjectivesActive) playerScreenObjectivesList.Add(newPlayer);
    }

    public int getCurrentID() => currentID;
    public void increaseCurrentID() => currentID++;

    // ---- marking

    public void addElementToScreenObjectiveList(SceneObject obj, bool useCloseDistance, bool showOffScreen, bool showDistanceInfo,
        bool showDistanceOffScreen, string objectiveIconName, bool useCustomObjectiveColor, float radiusDistance, Color objectiveColor,
        float iconOffset, bool removeCustomObjectiveColor)
    {
        if (!showObjectivesActive || !obj) return;
        var marker = new objectiveInfo
        {
            mapObject = obj, useCloseDistance = useCloseDistance, closeDistance = radiusDistance, showOffScreenIcon = showOffScreen,
            showDistance = showDistanceInfo, showDistanceOffScreen = showDistanceOffScreen, iconOffset = iconOffset,
        };
        var type = prepare(marker, objectiveIconName, useCustomObjectiveColor ? objectiveColor : null, removeCustomObjectiveColor);
        if (type != null) addElementFromPlayerList(marker, type, player: null, addIconOnRestOfPlayers: true);
    }

    /// <summary>Gives a new marker its number and what its type says. None for an unknown type.</summary>
    internal objectiveIconElement prepare(objectiveInfo marker, string objectiveIconName, Color? ownColor, bool skipTint)
    {
        marker.Name = marker.mapObject.Name;
        marker.ID = currentID++;
        if (objectiveIconList.Find(type => type.name == objectiveIconName) is not { } type)
        {
            Log.Warning("Element not found in objective icon list");
            return null;
        }
        if (marker.closeDistance < 0) marker.closeDistance = type.minDefaultDistance;
        if (type.changeObjectiveColors && !skipTint) tint(marker, ownColor ?? type.objectiveColor);
        return type;
    }

    static void tint(objectiveInfo marker, Color color)
    {
        foreach (var material in marker.mapObject.GetComponentsInChildren<Renderer>().SelectMany(static renderer => renderer.Materials))
        {
            if (!material) continue;
            marker.materials.Add(material);
            marker.originalColor.Add(material.Color);
            material.Color = color;
        }
    }

    public void addElementFromPlayerList(objectiveInfo marker, objectiveIconElement type, playerScreenObjectivesSystem player,
        bool addIconOnRestOfPlayers)
    {
        objectiveList.Add(marker);
        if (!addIconOnRestOfPlayers) return;
        foreach (var other in players)
            if (other != player) other.addElementToList(marker, type.iconInfoElement, marker.ID);
    }

    /// <summary>On every player's screen.</summary>
    /// <param name="state">True hides the object's markers.</param>
    public void setScreenObjectiveVisibleState(bool state, SceneObject obj)
    {
        foreach (var marker in objectiveList.Concat(players.SelectMany(static player => player.objectiveList)))
            if (marker.mapObject == obj) marker.showIconPaused = state;
    }

    // ---- ending

    public void removeGameObjectFromList(SceneObject obj)
    {
        foreach (var marker in objectiveList.FindAll(marker => marker.mapObject == obj))
        {
            if (marker.iconRemoved) continue;
            checkObjectiveInfoOnMapSystem(marker);
            endWhenColorsAreBack(marker);
        }
    }

    /// <summary>At once and without a word: the points of a path that is given up.</summary>
    public void removeGameObjectListFromList(List<SceneObject> objects)
    {
        foreach (var marker in objectiveList.FindAll(marker => objects.Contains(marker.mapObject)))
        {
            if (findMap()) mapCreatorManager.removeMapObject(marker.mapObject, isPathElement: true);
            removeElementFromObjectiveList(marker.ID);
        }
    }

    public void removeElementFromObjectiveListCalledByPlayer(int ID, SceneObject player)
    {
        if (objectiveList.Find(marker => marker.ID == ID) is not { iconRemoved: false } marker) return;
        checkObjectiveInfoOnMapSystem(marker);
        endWhenColorsAreBack(marker);
        foreach (var other in players)
            if (!other.player || other.player.SceneObject != player) other.removeElementFromList(ID);
    }

    void checkObjectiveInfoOnMapSystem(objectiveInfo marker)
    {
        if (!showObjectivesActive || !marker.mapObject) return;
        marker.iconRemoved = true;
        var onMap = marker.mapObject.GetComponent<mapObjectInformation>();
        if (onMap) onMap.checkPointReachedEvent();
        if (!marker.leavesMapIcon && findMap())
            mapCreatorManager.removeMapObject(marker.mapObject, isPathElement: onMap && onMap.typeName == mapParts.pathElementType);
    }

    void endWhenColorsAreBack(objectiveInfo marker)
    {
        if (marker.materials.Count > 0 && IsActiveAndEnabled) StartRoutine(restoreColors(marker));
        else removeElementFromObjectiveList(marker.ID);
    }

    IEnumerator restoreColors(objectiveInfo marker)
    {
        for (var t = 0f; t < 1;)
        {
            t += Time.Delta;
            foreach (var (index, material) in marker.materials.Index())
                material.Color = Color.Lerp(material.Color, marker.originalColor[index], t < 1 ? t / 3 : 1);
            yield return null;
        }
        removeElementFromObjectiveList(marker.ID);
    }

    void removeElementFromObjectiveList(int ID)
    {
        foreach (var player in players) player.removeElementFromList(ID);
        objectiveList.RemoveAll(marker => marker.ID == ID);
    }
}
