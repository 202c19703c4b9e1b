namespace Game.Content;

/// <summary>One order for both ways: a companion becomes the beast, and the beast himself again.</summary>
sealed class ShapeOrder : customOrderBehaviorToShapeShiftCharacter
{
    public ShapeOrder() => customCharacterNameToConfigure = Beast.Shape;

    /// <summary>Sparks hide the moment of the change.</summary>
    public static void Prepare(Character companion)
    {
        var shape = companion.Hub.mainCustomCharacterControllerManager.characterControllerStateInfoList[0];
        var color = Transformations.All[Transformations.Beast].Color.WithAlpha(0.6f);
        var flash = Sparks.On(shape.eventOnStateStart, companion, color, ShapeSounds.Growl, speed: 6, size: 0.6f);
        shape.eventOnStateEnd.Bind(flash, static flash => flash.Play());
    }

    public static bool NeedsHands(playerController body) => body.driving || body.swimModeActive;

    public static void ChangeBack(playerController body) =>
        body.GetComponent<playerComponentsManager>().mainCustomCharacterControllerManager.disableCustomCharacterControllerState();

    public override void activateOrder(Transform character)
    {
        var body = character.GetComponent<playerController>();
        if (!character.GetComponent<characterToReceiveOrders>().containsOrderName(Orders.Change)) return;
        if (body.ragdollCurrentlyActive || NeedsHands(body)) return;

        character.GetComponent<Footing>().StopFighting();
        if (body.crouching) body.crouch();
        setRegularCharacter = body.customCharacterControllerActive;
        base.activateOrder(character);
    }
}
