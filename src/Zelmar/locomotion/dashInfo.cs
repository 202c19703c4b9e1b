namespace Zelmar;

/// <summary>One kind of dash in third person: what happens in each direction, and what it costs.</summary>
public class dashInfo
{
    public string Name = "";
    public int dashID;
    /// <summary>Chosen at the moment.</summary>
    public bool isCurrentState;

    /// <summary>How long it counts as a dash; the bound calls move the character.</summary>
    public float dashDurationOnThirdPerson;
    public bool useDoubleTapToDashOnThirdPersonEnabled;

    /// <summary>For a character that runs where it faces.</summary>
    public EventList eventOnDashOnThirdPerson = new();

    /// <summary>A character that faces the camera dashes to one of four sides, or eight.</summary>
    public bool checkDashInStrafeState = true;
    public EventList eventOnDashOnThirdPersonForward = new();
    public EventList eventOnDashOnThirdPersonBackward = new();
    public EventList eventOnDashOnThirdPersonLeft = new();
    public EventList eventOnDashOnThirdPersonRight = new();
    public bool checkDiagonalInputInStrafeState = true;
    public EventList eventOnDashOnThirdPersonForwardRight = new();
    public EventList eventOnDashOnThirdPersonForwardLeft = new();
    public EventList eventOnDashOnThirdPersonBackwardRight = new();
    public EventList eventOnDashOnThirdPersonBackwardLeft = new();

    public bool useGeneralEventOnDashOnThirdPerson;
    public EventList generalEventOnDashOnThirdPerson = new();

    public bool useStamina;
    public float amountOfStaminaToUse;
    public float refillStaminaWaitTime;

    public bool dashOnThirdPersonPaused;
}
