/*
 * Renders a camera into a texture of its own and keeps it as a PNG under a random, unused name.
 * setMainSettings copies folder and file name from the game manager; checkSettings builds the save
 * path from them once, so it has to run after that, and later changes of the folder don't reach
 * the path.
 */
namespace Zelmar;

/// <summary>Takes photos of the world and keeps them as files. The gallery that shows them is in the other file.</summary>
public partial class cameraCaptureSystem : Component
{
    /// <summary>Photos are as large as the screen, else as the next value says; pixels.</summary>
    public bool useScreenResolution;
    public Vector2 captureResolution;

    // ---- as the game manager says
    public gameManager gameSystemManager;
    public bool useRelativePath;
    public string captureFolderName = "Captures";
    public string captureFileName = "Photo";
    /// <summary>With a slash at its end.</summary>
    public string currentSaveDataPath = "";
    bool checkSettingsInitialized;

    public Camera customCameraForEditorCaptures;

    const string extension = ".png", letters = "abcdefghijklmnopqrstuvwxyz0123456789";

    protected override void OnStart()
    {
        setMainSettings();
        hideGallery();
    }

    public void setMainSettings()
    {
        if (!gameSystemManager) gameSystemManager = SceneObject.FindComponent<gameManager>();
        // Without a manager the component's own values stay in force.
        if (!gameSystemManager) return;
        useRelativePath = gameSystemManager.useRelativePath;
        captureFolderName = gameSystemManager.getSaveCaptureFolder();
        captureFileName = gameSystemManager.getSaveCaptureFileName();
    }

    public void checkSettings()
    {
        if (checkSettingsInitialized) return;
        checkSettingsInitialized = true;
        currentSaveDataPath = getDataPath();
    }

    /// <summary>
    /// The closing slash matters, since file names are appended directly: "Captures" becomes
    /// "Captures/", or the same below GameFiles.Folder.
    /// </summary>
    public string getDataPath() => useRelativePath ? $"{captureFolderName}/" : $"{GameFiles.Folder}/{captureFolderName}/";

    public void takeCaptureWithCameraEditor()
    {
        setMainSettings();
        if (customCameraForEditorCaptures) takeCapture(customCameraForEditorCaptures);
    }

    public void takeCapture(Camera currentCamera)
    {
        checkSettings();
        // Both sides must be at least 1, as the cast to int would turn 0.5 into 0; otherwise the
        // screen's size is taken.
        var hasOwnSize = !useScreenResolution && captureResolution is { X: >= 1, Y: >= 1 };
        var size = hasOwnSize ? captureResolution : ZLM_Utils.getScreenResolution();
        var usual = currentCamera.Target;
        var photo = currentCamera.Target = new RenderTexture((int)size.X, (int)size.Y);
        currentCamera.Render();
        // Put back before the photo is destroyed, or the camera would go on drawing into a dead
        // texture.
        currentCamera.Target = usual;
        GameFiles.Keep(currentSaveDataPath + newFileName(), Png.Encode(photo));
        SceneObject.Destroy(photo);
    }

    string newFileName()
    {
        // A name already in use grows letter by letter until it is free, so no earlier photo is
        // overwritten.
        var name = $"{captureFileName}_{new string([.. Enumerable.Range(0, Chance.Range(10, 20)).Select(static _ => anyLetter())])}";
        while (GameFiles.Exists(currentSaveDataPath + name + extension)) name += anyLetter();
        return name + extension;

        static char anyLetter() => letters[Chance.Range(0, letters.Length)];
    }
}
