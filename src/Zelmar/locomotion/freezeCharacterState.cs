namespace Zelmar;

/// <summary>Holds the character where it is, in the middle of its movement.</summary>
public class freezeCharacterState : characterStateAffectedInfo
{
    public playerController mainPlayerController;
    public int pauseCharacterPriority = 2;

    public override void activateStateAffected(bool state) =>
        ZLM_Utils.pauseOrResumeCharacter(state, mainPlayerController, pauseCharacterPriority);
}
