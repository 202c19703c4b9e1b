namespace Zelmar;

/// <summary>A character's powers and the energy they draw on. This file: settings, the mode, and the order of a frame.</summary>
public partial class otherPowers : Component
{
    public class powersSettings
    {
        public bool aimModeEnabled;
        public bool shootEnabled;
        public bool changePowersEnabled;
        public SceneObject cursor;
        public SceneObject regularReticle;
        public SceneObject customReticle;
        public RawImage customReticleImage;
        public Slider powerBar;
        public Text powerBarText;
    }

    public class aimSettings
    {
        /// <summary>Where the shoot zone hangs.</summary>
        public SceneObject leftHand, rightHand;
        public SceneObject handActive;
    }

    public class shootSettings
    {
        public List<Powers> powersList = [];
        public LayerMask targetToDamageLayer;
        public bool useCustomIgnoreTags;
        public List<string> customTagsToIgnoreList = [];
        public float powerAmount;
        /// <summary>0 takes the energy that the character starts with.</summary>
        public float maxPowerAmount;
        /// <summary>The highest key of a power.</summary>
        public int powersSlotsAmount;
        /// <summary>Shows for a moment after a change.</summary>
        public RawImage selectedPowerIcon;
        /// <summary>Always shows the current power.</summary>
        public RawImage selectedPowerHud;
        /// <summary>The muzzle of all powers.</summary>
        public Transform shootZone;
        public Transform firstPersonShootPosition;
        /// <summary>Pixels.</summary>
        public float minSwipeDist = 20;
    }

    public powersSettings settings = new();
    public aimSettings aimsettings = new();
    public shootSettings shootsettings = new();
    public bool usedByAI;

    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();
    public SceneObject powersInfoPanel;

    public AudioSource shootZoneAudioSource;
    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    public grabObjects grabObjectsManager;
    public playerInputManager playerInput;
    public powersListManager powersManager;
    public IKSystem IKSystemManager;
    public playerWeaponsManager weaponsManager;

    // ---- state

    public bool powersModeActive;
    public bool otherPowersInputPaused;
    public bool playerIsDead;
    public bool playerCurrentlyBusy;

    bool startInitialized;

    public bool canMove => !isDead && playerControllerManager && playerControllerManager.canMove;
    public bool firstPersonActive => playerCameraManager && playerCameraManager.isFirstPersonActive();

    bool isDead => playerIsDead || playerControllerManager && playerControllerManager.isPlayerDead();
    bool listensToInput => powersModeActive && !otherPowersInputPaused && canUseInput() && !playerIsBusy();

    protected override void OnCreate()
    {
        if (initialPowerIndex >= 0 && initialPowerIndex < powersList.Count) makeCurrent(initialPowerIndex);
    }

    protected override void OnStart()
    {
        foreach (var power in powersList) power.InitializeAudioElements(shootZoneAudioSource);
        showCurrentPowerOnHud();
        setAimModeSide(true);
        countEnabledPowers();
        initializeEnergy();
        if (!usedByAI)
        {
            setFirstPowerAvailable();
            showSelectedPowerIcon(false);
        }
        placeShootZone(firstPersonActive);
    }

    protected override void OnFrame()
    {
        startInitialized = true;
        regenerateEnergy();

        playerCurrentlyBusy = playerIsBusy();
        // the finger that rested on the panel has opened a menu
        if (playerCurrentlyBusy) touching = fingerPressingTouchPanel = false;
        else
        {
            if (!usedByAI && !followPlayer()) return;
            continueBurst();
            locateHomingTarget();
        }
        checkToStopAimAfterStopFiring();
    }

    /// <summary>False while the wheel is being edited.</summary>
    bool followPlayer()
    {
        if (powersModeActive)
        {
            checkNumberKeys();
            followAutoShoot();
            turnFreeAimArms();
        }
        runSelectionTimer();

        if (usesTouchControls) followSwipe();
        else touching = false;
        return usesTouchControls || !powersManager || !powersManager.editingPowers;
    }

    public void setPowersModeState(bool state)
    {
        powersModeActive = state;
        if (!state && startInitialized) disableFreeFireModeState();
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
        showPowersInfoPanel(state);
    }

    public void setOtherPowersInputPausedState(bool state)
    {
        otherPowersInputPaused = state;
        if (state && shooting) shootPower(false);
    }

    public void death(bool state)
    {
        playerIsDead = state;
        if (state && !firstPersonActive) deactivateAimMode();
    }

    public void showPowersInfoPanel(bool state) => powersInfoPanel.showIfThere(state);
    public bool isPowersModeActive() => powersModeActive;
    public bool playerIsBusy() => playerControllerManager && playerControllerManager.playerIsBusy();
    public bool canUseInput() => !playerControllerManager || !playerControllerManager.closeCombatAttackInProcess;
    public bool canPlayerMove() => canMove;
    public bool isActionActiveInPlayer() => playerControllerManager && playerControllerManager.actionActive;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public void setShootEnabledState(bool state) => settings.shootEnabled = state;
}
