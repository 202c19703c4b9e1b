/*
 * Runs the photo mode around a flying camera. AddTo creates the camera and ties the mode's events
 * to Open, Close and TakePhoto, while Begin and Leave merely switch the mode, so the setting up
 * and clearing away follow from its events. Open takes hold of the character's controls and screen
 * and shows the card, and Close undoes each of these. Bind and AddCard rely on the Mode that AddTo
 * has set, and AddCard must have run before the mode is first opened, because Open uses Card and
 * Keys.
 */
using hold = Zelmar.characterHold.hold;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>Photo mode: the street stands still, and the lens flies about in it.</summary>
sealed class PhotoStudio : Component
{
    /// <summary>
    /// The full names, such as "Photo Mode/Up", are the keys shared by the control table, the
    /// bindings and the key card, so they have to agree in all three.
    /// </summary>
    const string Group = "Photo Mode", Up = Group + "/Up", Down = Group + "/Down", Faster = Group + "/Faster",
        TiltRight = Group + "/Tilt right", TiltLeft = Group + "/Tilt left";
    const hold Held = hold.movement | hold.use | hold.headBob | hold.steps | hold.wholeHUD | hold.marks | hold.prompt | hold.pauseMenu |
        hold.keys;

    public playerComponentsManager Hub;
    public photoModeSystem Mode;
    public remoteEventOnCameraCaptureSystem Subjects;
    public SceneObject Card, Keys;
    public Shot Shot;

    /// <summary>And does so again when he leaves.</summary>
    public bool LooksThroughHisEyes { get; private set; }

    playerCamera View => Hub.mainPlayerCamera;

    /// <summary>The picture and the way out have buttons of their own on the screen.</summary>
    public static void AddControls(ControlTable table)
    {
        table.Add(Up, Key.Space, Pad.A);
        table.Add(Down, Key.C, Pad.BottomDPadY);
        table.Add(Faster, Key.LeftShift, Pad.LeftStickClick);
        table.Add(TiltRight, Key.E, Pad.Y);
        table.Add(TiltLeft, Key.Q, Pad.B);

        var corner = TouchControls.LowerRight;
        table.AddTouch(Group, "Up", corner, TouchControls.UnderThumb, 150, Up);
        table.AddTouch(Group, "Down", corner, new(-355, 320), 130, Down);
        table.AddTouch(Group, "Faster", corner, TouchControls.AboveThumb, 110, Faster);
        table.AddTouch(Group, "Tilt left", corner, new(-505, 430), 110, TiltLeft);
        table.AddTouch(Group, "Tilt right", corner, new(-365, 475), 110, TiltRight);
        // Open asks for this scheme by name, and it holds no other group than this one.
        table.TouchSchemes[Group] = [Group];
    }

    public static PhotoStudio AddTo(Character player)
    {
        var root = new SceneObject("Photo Camera", player.View.Transform.Parent).Transform;
        var mode = root.SceneObject.AddComponent<photoModeSystem>();
        mode.mainTransform = root;
        mode.pivotTransform = new SceneObject("Photo Pivot", root).Transform;
        mode.mainPlayerCamera = player.View;
        mode.playerInput = player.Input;
        mode.pauseManager = player.Hub.mainPauseManager;
        mode.rotationSpeed = 2.2f;
        mode.smoothCameraRotationSpeedVertical = 18;
        mode.smoothCameraRotationSpeedHorizontal = 18;
        mode.clampTiltX = new(85, 85);
        mode.movementSpeed = 6;
        // Held down, this makes 6 * 3 = 18 instead of 6.
        mode.turboSpeedMultiplier = 3;
        mode.sidesRotationSpeed = 1;
        mode.clampCameraDistance = true;
        mode.maxCameraRadius = 25;
        mode.setCustomTimeScale = true;
        mode.customTimeScale = 0;

        var subjects = player.Add<remoteEventOnCameraCaptureSystem>();
        subjects.cameraTransform = player.View.mainCamera.Transform;
        // The same mask and range as the phone, so a sight counts alike in both ways of taking
        // pictures.
        subjects.layermaskToUse = Landmark.Sight;
        subjects.maxRaycastDistance = Landmark.SeenFrom;

        var studio = player.Add<PhotoStudio>();
        studio.Hub = player.Hub;
        studio.Mode = mode;
        studio.Subjects = subjects;
        // Work is hung on the mode's own events and not on Begin and Leave, so it is also done
        // when something else switches the mode.
        mode.eventOnPhotoModeActive.Bind(studio, static studio => studio.Open());
        mode.eventOnPhotoModeDeactive.Bind(studio, static studio => studio.Close());
        mode.eventOnTakePhoto.Bind(studio, static studio => studio.TakePhoto());
        return studio;
    }

    public void Bind(Bindings controls)
    {
        var keys = controls.InWindows;
        keys.WhileHeld(Up, Mode, static mode => mode.inputMoveCameraUp());
        keys.WhileHeld(Down, Mode, static mode => mode.inputMoveCameraDown());
        keys.WhileHeld(TiltRight, Mode, static mode => mode.inputRotategCameraToRight());
        keys.WhileHeld(TiltLeft, Mode, static mode => mode.inputRotateCameraToLeft());
        keys.Hold(Faster, Mode, static (mode, held) => mode.inputSetTurboMode(held));
        // Borrows the attack and pause actions, which AddControls does not add. The key card names
        // the same two, so a change here has to be made there as well.
        keys.Press("Close Combat/Attack", Mode, static mode => mode.inputTakePhoto());
        keys.Press("Menus/Pause", this, static studio => studio.Leave());
    }

    public void AddCard(Hud hud)
    {
        var screen = Interface.Rectangle("Photo Mode", hud.Screen("Photo Mode Canvas", SortOrders.GameMenus).Transform).Stretch();
        Card = screen.SceneObject;
        Keys = KeyCards.AddActions("Photo Keys", screen, ("Take a picture", "Close Combat/Attack"), ("Up", Up),
            ("Down", Down), ("Faster", Faster), ("Tilt right", TiltRight),
            ("Tilt left", TiltLeft), ("Leave", "Menus/Pause")).SceneObject;
        var buttons = Interface.Rectangle("Photo Buttons", screen).Pin(new(1, 0), new(-Theme.Margin, Theme.Margin), new(300, 0));
        buttons.Stack(Theme.Gap);
        var shutter = Interface.Button("Take a picture", buttons, new(0, Theme.RowHeight), primary: true);
        shutter.OnClick.Bind(Mode, static mode => mode.inputTakePhoto());
        Interface.Button("Leave", buttons, new(0, Theme.RowHeight)).OnClick.Bind(this, static studio => studio.Leave());
        // Field and type share a name; C# finds the static method on the type and stores the
        // result in the field.
        Shot = Shot.AddTo(screen);
        Card.SetActive(false);
    }

    /// <summary>To a player whose other messages are hidden with the rest of the screen, if he is taking photos.</summary>
    public static void Tell(playerComponentsManager player, string text)
    {
        // Expects the player to carry a studio, which AddTo gives him.
        var studio = player.GetComponent<PhotoStudio>();
        if (studio.Mode.photoModeActive) studio.Shot.Tell(text);
        else Messages.Show(player, text);
    }

    public void Begin() => Mode.setPhotoModeActiveState(true);

    public void Leave()
    {
        // Leave can be called from the key, the button or the end of the hold, so it does nothing
        // once the mode is off.
        if (Mode.photoModeActive) Mode.setPhotoModeActiveState(false);
    }

    void Open()
    {
        // seen from outside he holds what he has drawn
        LooksThroughHisEyes = View.isFirstPersonActive();
        if (LooksThroughHisEyes) View.changeCameraView();
        // Taken in the name of this studio, and Close has to give it back under the same one or
        // the controls would stay held.
        characterHold.of(Hub.SceneObject).take(this, Held, endUse: Leave);
        Card.SetActive(true);
        // the thumb that flies lies where the keys are listed
        Keys.SetActive(!Hub.mainPlayerInputManager.isUsingTouchControls());
        Hub.mainPlayerInputManager.holdTouchPanelScheme(this, Group);
    }

    void Close()
    {
        // The call switches between the two views, so it is made just when he came from first
        // person and is not there already; otherwise it would turn him out again. The view itself
        // may be gone by the time the mode closes.
        if (LooksThroughHisEyes && View && !View.isFirstPersonActive()) View.changeCameraView();
        LooksThroughHisEyes = false;
        Card.SetActive(false);
        // Null lets go of the scheme that Open asked for.
        Hub.mainPlayerInputManager.holdTouchPanelScheme(this, null);
        characterHold.of(Hub.SceneObject).giveBack(this);
    }

    void TakePhoto()
    {
        Hub.mainCameraCaptureSystem.takeCapture(Hub.mainPlayerCamera.mainCamera);
        // Saving the picture and looking for a sight in it are separate steps, so without this
        // call a landmark would go unnoticed.
        Subjects.checkCapture();
        Shot.Take();
        var voice = Hub.GetComponent<AudioSource>();
        // The sound is optional: a player without an audio source still gets his picture.
        if (voice) voice.PlayOneShot(Phone.Shutter);
    }
}
