/*
 * Gives each character a finder for devices and vehicles and keeps it on the hub, where the later
 * steps fetch it again. AddParts must therefore run before Wire, Bind and AddHud. Wire hands the
 * finder its controller, input, camera and grabbing, while Bind and AddHud connect the player's
 * finder to the control, the prompt and the touch button.
 */
namespace Game.Content;

/// <summary>Things that can be used: finding the nearest, and the prompt that says how. <see cref="Usable"/> makes one.</summary>
public sealed class DevicesFeature : Feature
{
    const string Use = "World/Activate Device";

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddParts(Character character)
    {
        var finder = character.Hub.mainUsingDevicesSystem = character.Add<usingDevicesSystem>();
        finder.canUseDevices = true;
        // The same finder serves both kinds of character, and whether this is the player decides
        // about the distance limit, holding the button and the outline further down.
        finder.usedByAI = !character.IsPlayer;
        finder.tagsForDevices = [Tags.Device, Tags.Vehicle];
        (finder.layer, finder.raycastDistance) = (Masks.Ground | Masks.Characters, 8);
        finder.checkIfDevicesGameObjectDetectedNotActive = true;
        finder.ignoreIfUsingDeviceActiveState = true; // nothing is used from behind a menu

        // a character that is put somewhere else leaves no trigger behind it
        (finder.useMinDistanceToUseDevices, finder.minDistanceToUseDevices) = (character.IsPlayer, 6);
        finder.holdInteractionButtonEnabled = finder.holdButtonToTakePickupsAround = character.IsPlayer;

        finder.useDeviceFoundShader = character.IsPlayer;
        finder.deviceFoundShader = Shader.Find("Outlined");
        (finder.shaderOutlineWidth, finder.shaderOutlineColor) = (0.025f, Theme.Accent);
    }

    public override void Wire(Character character)
    {
        var finder = character.Hub.mainUsingDevicesSystem;
        finder.playerControllerManager = character.Controller;
        finder.playerInput = character.Input;
        finder.playerCameraManager = character.View;
        finder.mainCameraTransform = character.View.mainCameraTransform;
        finder.mainCollider = character.Controller.mainCollider;
        finder.grabObjectsManager = character.Get<grabObjects>();
    }

    public override void Bind(Character player, Bindings controls)
    {
        var finder = player.Hub.mainUsingDevicesSystem;
        // One press does two things: it uses the device and begins a hold that gathers pickups
        // around. The release below ends that hold, so these three belong together.
        controls.Press(Use, finder, static finder => finder.inputActivateDevice());
        controls.Press(Use, finder, static finder => finder.inputHoldToPickObjectsAround());
        controls.Release(Use, finder, static finder => finder.inputReleaseToPickObjectsAround());
    }

    public override void AddHud(Character player, Hud hud)
    {
        var finder = player.Hub.mainUsingDevicesSystem;
        UsePrompt.AddTo(hud, finder);

        // The touch button is found by the control it presses, so a renamed button still works,
        // but one entry in the table must carry this control. Inactive listeners are searched too,
        // and First throws if none has the name.
        var name = Controls.Table.TouchButtons.Find(static button => button.Controls.Contains(Use)).Name;
        var buttons = player.Input.touchPanel.GetComponentsInChildren<touchButtonListener>(includeInactive: true);
        finder.touchButton = buttons.First(button => button.Name == name).SceneObject;
        finder.touchButton.SetActive(false);
    }
}
