namespace Zelmar;

/// <summary>A character's powers and the energy they draw on.</summary>
public partial class otherPowers : Component
{
    public class powersSettings
    {
        public Slider powerBar;
        public Text powerBarText;
    }

    public class aimSettings
    {
        public SceneObject leftHand, rightHand;
    }

    public class shootSettings
    {
        public float powerAmount;
        /// <summary>0 takes the energy that the character starts with.</summary>
        public float maxPowerAmount;
    }

    public powersSettings settings = new();
    public aimSettings aimsettings = new();
    public shootSettings shootsettings = new();
    public bool usedByAI;

    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();
    public SceneObject powersInfoPanel;
    public playerController playerControllerManager;

    public bool powersModeActive;
    public bool aimingInThirdPerson;
    public bool actionActive;

    public bool canMove => !playerIsDead && playerControllerManager && playerControllerManager.canMove;
    bool playerIsDead => playerControllerManager && playerControllerManager.isPlayerDead();

    protected override void OnStart() => initializeEnergy();

    protected override void OnFrame() => regenerateEnergy();

    public void setPowersModeState(bool state)
    {
        powersModeActive = state;
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
        showPowersInfoPanel(state);
    }

    public void showPowersInfoPanel(bool state)
    {
        if (powersInfoPanel) powersInfoPanel.SetActive(state);
    }

    public bool isPowersModeActive() => powersModeActive;
    public bool playerIsBusy() => playerControllerManager && playerControllerManager.playerIsBusy();
    public bool canUseInput() => !playerControllerManager || !playerControllerManager.closeCombatAttackInProcess;
    public bool canPlayerMove() => canMove;
    public bool isActionActiveInPlayer() => playerControllerManager && playerControllerManager.actionActive;
    public void setUsedByAIState(bool state) => usedByAI = state;

    public void setCurrentPowerByName(string powerName) => NotBuilt.Yet();
    public void useAimMode() => NotBuilt.Yet();
    public void deactivateAimMode() => NotBuilt.Yet();
    public bool isAimingPower() => NotBuilt.Yet<bool>();
    public void setAimModeSide(bool state) => NotBuilt.Yet();
    public void changeCameraToThirdOrFirstView(bool isFirstPersonActive) => NotBuilt.Yet();
    public void death(bool state) => NotBuilt.Yet();
    public void enableOrDisableIKOnPowersDuringAction(bool state) => NotBuilt.Yet();
    public void setLastTimeFired() => NotBuilt.Yet();
    public void enableOrDisablePowerCursor(bool state) => NotBuilt.Yet();
    public void createShootParticles() => NotBuilt.Yet();
    public void inputSetAimPowerState(bool state) => NotBuilt.Yet();
    public void inputHoldOrReleaseShootPower(bool holdingButton) => NotBuilt.Yet();
    public void inputHoldShootPower() => NotBuilt.Yet();
}
