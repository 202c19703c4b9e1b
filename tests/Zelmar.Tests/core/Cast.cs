/*
 * Builds characters as small object trees: a root with a body, a camera rig and menus below it,
 * all reachable through the hub on the body. Template makes the tree as a template, and Add puts
 * an instance of it in the scene and returns that instance's hub.
 */
namespace Zelmar.Tests;

/// <summary>Characters with a hub and no more than these tests look at. They stand still.</summary>
static class Cast
{
    /// <summary>
    /// The hub sits on the body, not on the root, so tests reach the whole character through
    /// hub.Transform.Parent.
    /// </summary>
    public static playerComponentsManager Add(Vector3 place = default, bool usedByAI = false, bool useOnlyKeyboard = false) =>
        SceneObject.Instantiate(Template(place, usedByAI, useOnlyKeyboard)).GetComponentInChildren<playerComponentsManager>();

    public static SceneObject Template(Vector3 place = default, bool usedByAI = false, bool useOnlyKeyboard = false)
    {
        var root = SceneObject.Template("Character");
        var body = new SceneObject("Body", root.Transform);
        var hub = body.AddComponent<playerComponentsManager>();
        var rig = new SceneObject("Camera Rig", root.Transform);
        hub.mainPauseManager = new SceneObject("Menus", root.Transform).AddComponent<menuPause>();
        hub.mainPauseManager.mainCanvas = SceneObject.Rectangle("HUD", hub.mainPauseManager.Transform).AddComponent<Canvas>();
        hub.mainPauseManager.canvasInfoList.Add(new() { Name = "HUD", mainCanvas = hub.mainPauseManager.mainCanvas });
        hub.mainPauseManager.mainCanvasCamera = new SceneObject("HUD Camera", root.Transform).AddComponent<Camera>();

        hub.mainPlayerCamera = rig.AddComponent<playerCamera>();
        hub.mainPlayerCamera.mainCamera = new SceneObject("Camera", rig.Transform).AddComponent<Camera>();
        hub.mainPlayerCamera.cameraList.Add(hub.mainPlayerCamera.mainCamera);
        // Switched off, like the input and the controller below, so that running frames does not
        // move the character and positions come only from the code being tested.
        hub.mainPlayerCamera.Enabled = false;

        hub.mainPlayerInputManager = body.AddComponent<playerInputManager>();
        hub.mainPlayerInputManager.useOnlyKeyboard = useOnlyKeyboard;
        hub.mainPlayerInputManager.Enabled = false;

        hub.mainPlayerController = body.AddComponent<playerController>();
        hub.mainPlayerController.Enabled = false;
        hub.mainPlayerController.usedByAI = usedByAI;
        hub.mainPlayerController.playerCameraGameObject = rig;
        // Only body and rig are moved; the root stays where it is. Tests therefore read positions
        // from the body.
        body.Transform.Position = rig.Transform.Position = place;
        return root;
    }
}
