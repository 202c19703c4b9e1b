/*
 * Builds a menu of scenes from sceneInfoList at start, one slot for each entry marked for the
 * list, and later loads the scene whose button was pressed. The link between the two is
 * sceneInfo.sceneButton, which addSlot fills in and loadScene compares. Slots are built once, so
 * later changes to a name or to addSceneToList do not reach the menu, whereas sceneNumber is read
 * only at the click. The numbering and listing methods edit the list alone and touch no slot.
 */
namespace Zelmar;

/// <summary>A menu in which one chooses a scene to begin in.</summary>
public class sceneLoadSystem : Component
{
    public SceneObject mainMenuContent;
    public SceneObject sceneLoadMenu;
    public SceneObject sceneSlotPrefab;
    public Transform sceneSlotsParent;
    public Scrollbar mainScrollbar;
    public ScrollView mainScrollRect;

    public List<sceneInfo> sceneInfoList = new();
    /// <summary>Where the numbering below begins.</summary>
    public int startingSceneIndex = 1;
    public bool addSceneNumberToName = true;

    public bool useLoadScreen;
    public int loadScreenScene = 1;
    public bool useLastSceneIndexAsLoadScreen = true;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";
    public bool checkLoadingScreenSceneConfigured = true;
    public string loadingScreenSceneName = "Loading Screen Scene";

    protected override void OnStart()
    {
        if (!sceneSlotPrefab) return;
        // The number is the place in the whole list, so an entry left out leaves a gap: with the
        // second of three unlisted, the slots read 1 and 3.
        for (var i = 0; i < sceneInfoList.Count; i++)
            if (sceneInfoList[i].addSceneToList) addSlot(sceneInfoList[i], i + 1);
        // Comes after the loop, so that slots are copied while the template is still as it was set
        // up.
        sceneSlotPrefab.SetActive(false);
        StartRoutine(scrollToEnd());
    }

    void addSlot(sceneInfo scene, int number)
    {
        var slot = hudParts.copyUnder(sceneSlotPrefab, sceneSlotsParent);
        slot.Name = $"Scene Slot {number}";
        var parts = slot.GetComponent<sceneSlot>().sceneSlotInfo;
        parts.sceneNameText.Content = addSceneNumberToName ? $"{number} - {scene.Name}" : scene.Name;
        parts.sceneDescriptionText.Content = scene.sceneDescription;
        parts.sceneDescriptionText.FontSize = scene.fontSize;
        parts.sceneImage.Texture = scene.sceneImage;
        scene.sceneButton = parts.sceneButton;
    }

    IEnumerator scrollToEnd()
    {
        yield return Wait.EndOfFrame;
        // The scroll values are set while the menu is switched on, after the frame in which the
        // slots were made, and then it is hidden again.
        hudParts.show(sceneLoadMenu, true);
        if (mainScrollRect) mainScrollRect.NormalizedPosition = new(0.5f, 0);
        if (mainScrollbar) mainScrollbar.Value = 0;
        hudParts.show(sceneLoadMenu, false);
    }

    public void loadScene(Button sceneButton)
    {
        hudParts.show(mainMenuContent, false);
        foreach (var scene in sceneInfoList)
        {
            // An entry without a slot has no button, and is passed over even when the argument is
            // null too.
            if (!scene.sceneButton || scene.sceneButton != sceneButton) continue;
            ZLM_Utils.loadScene(scene.sceneNumber, useLoadScreen, loadScreenScene, sceneToLoadAsyncPrefsName, useLastSceneIndexAsLoadScreen,
                checkLoadingScreenSceneConfigured, loadingScreenSceneName);
        }
    }

    // ---- for whoever fills the list

    public void setSceneNumberInOrder() => setSceneNumberInOrderByIndex(0);

    /// <summary>
    /// Numbers this entry and those after it, beginning afresh here: with startingSceneIndex 1 and
    /// index 2, entries 2 and 3 get 1 and 2. Earlier entries keep their numbers, and an index past
    /// the end changes nothing.
    /// </summary>
    public void setSceneNumberInOrderByIndex(int index)
    {
        for (var i = index; i < sceneInfoList.Count; i++) sceneInfoList[i].sceneNumber = startingSceneIndex + i - index;
    }

    public void enableAddSceneToListByIndex(int index) => setAddSceneToList(index, true);
    public void disableAddSceneToListByIndex(int index) => setAddSceneToList(index, false);

    /// <summary>
    /// Sets the flag from this entry to the end of the list, not on the one entry alone.
    /// </summary>
    void setAddSceneToList(int index, bool state)
    {
        for (var i = index; i < sceneInfoList.Count; i++) sceneInfoList[i].addSceneToList = state;
    }

    public class sceneInfo
    {
        public string Name;
        public string sceneDescription;
        /// <summary>Its place in the build list.</summary>
        public int sceneNumber;
        public Texture sceneImage;
        public Button sceneButton;
        public bool addSceneToList = true;
        /// <summary>Of the description.</summary>
        public int fontSize = 20;
    }
}

public class sceneSlot : Component
{
    public sceneSlotInfo sceneSlotInfo = new();
}

public class sceneSlotInfo
{
    public Text sceneNameText;
    public Text sceneDescriptionText;
    public RawImage sceneImage;
    public Button sceneButton;
}
