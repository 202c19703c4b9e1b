/*
 * Keeps the list of shapes and finds the one that is asked for by name.
 * setCustomCharacterControllerState is the way in: it leaves the present shape, makes the new
 * model if needed, records the shape as current and calls setCharacterState, which does the actual
 * change. disableCustomCharacterControllerState is the way out and clears that record afterwards.
 * The toggles, the random choice and the start go through these two, which keeps entering and
 * leaving in turn. Other methods add shapes to the list, or show one without entering it.
 */
namespace Zelmar;

/// <summary>Switches a character into one of its alternate bodies and back. Controller, camera, health and input stay the same.</summary>
public partial class customCharacterControllerManager : Component
{
    const float startDelay = 0.2f;

    /// <summary>One shape.</summary>
    public class characterControllerStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        public bool isCurrentCharacterController;
        /// <summary>
        /// For a shape with a template, spawnModelOnce overwrites this with the component it finds
        /// on the new model.
        /// </summary>
        public customCharacterControllerBase customCharacterController;

        /// <summary>The model is made from a template when it is first needed.</summary>
        public bool spawnCustomCharacterFromPrefab;
        public SceneObject customCharacterPrefab;
        /// <summary>
        /// Also the mark that the model has been made: while it is set, spawnModelOnce does
        /// nothing.
        /// </summary>
        public SceneObject customCharacterInstantiatedObject;

        /// <summary>
        /// On: the value below decides about stealth, whatever the body's own hiddenFromAIAttacks
        /// says.
        /// </summary>
        public bool overrideHiddenFromAIAttacksValue;
        public bool hiddenFromAIAttacksValue;

        public EventList eventOnStateStart = new();
        /// <summary>
        /// Fires while the body is still worn, before anything is put back.
        /// </summary>
        public EventList eventOnStateEnd = new();
        /// <summary>
        /// Governs both of the events below, the one on entering and the one on leaving.
        /// </summary>
        public bool useEventToSendCharacterObjectOnStateChange;
        public eventParameters.eventToCallWithGameObject eventToSendCharacterObjectOnStart = new();
        public eventParameters.eventToCallWithGameObject eventToSendCharacterObjectOnEnd = new();
    }

    public List<characterControllerStateInfo> characterControllerStateInfoList = new();
    public bool startGameWithCustomCharacterController;
    public string customCharacterControllerToStartName = "";
    /// <summary>
    /// Turns setAIValues off on the body itself, so the body is treated as a player's: its camera
    /// states count and its AI values do not.
    /// </summary>
    public bool ignoreSetAIValues;

    /// <summary>Back in its own body, the character takes up its former mode, or else the one named here.</summary>
    public bool setCharacterModeOnRegularState;
    public bool setNewCharacterModeOnRegularState;
    public string newCharacterModeOnRegularState = "";

    public bool useEventsOnStateChange;
    public EventList eventOnCustomCharacterEnter = new();
    public EventList eventOnCustomCharacterExit = new();
    public bool showDebugPrint;

    // ---- parts of the character; all but the first two may be missing

    public playerController mainPlayerController;
    public Animator mainAnimator;
    /// <summary>
    /// When empty, this and the avatar are taken from mainAnimator at the first entry.
    /// </summary>
    public AnimatorController originalAnimatorController;
    public Avatar originalAvatar;
    /// <summary>
    /// When empty, the model hangs on the character itself.
    /// </summary>
    public Transform customCharacterControllerParent;
    public CapsuleCollider mainCapsuleCollider;
    public playerCamera mainPlayerCamera;
    public playerWeaponsManager mainPlayerWeaponManager;
    public playerStatesManager mainPlayerStatesManager;
    public ragdollActivator mainRagdollActivator;
    public closeCombatSystem mainCloseCombatSystem;
    public healthManagement mainHealth;
    public findObjectivesSystem mainFindObjectivesSystem;
    public AICloseCombatSystemBrain mainAICloseCombatSystemBrain;

    // ---- state

    public bool customCharacterControllerActive;
    /// <summary>
    /// Empty in the character's own body, which lets the same shape be asked for again after
    /// leaving it.
    /// </summary>
    public string currentCharacterControllerName = "";
    public bool toggleCustomCharacterControllerPaused;
    public bool genericModelVisibleOnEditor;
    public customCharacterControllerBase currentCustomCharacterControllerBase;

    /// <summary>
    /// Has to be set before setCharacterState(true) and kept until setCharacterState(false) is
    /// done, since that method reads the shape from here.
    /// </summary>
    characterControllerStateInfo currentCharacterControllerStateInfo;

    protected override void OnStart()
    {
        // The name is read when the delay is over, so one that is set in the meantime still
        // counts. As this goes through the toggle, a pause also holds back the starting shape.
        if (startGameWithCustomCharacterController)
            CallLater(startDelay, () => toggleCustomCharacterController(customCharacterControllerToStartName));
    }

    /// <summary>
    /// Enters the named shape from the own body or from another shape. A name that is not found, or
    /// a shape left without a body, ends in the character's own body.
    /// </summary>
    public void setCustomCharacterControllerState(string characterControllerStateName)
    {
        Log.WriteIf(showDebugPrint, $"trying to activate {characterControllerStateName}");
        // In the own body the current name is empty, so a request for an empty name ends here too.
        if (characterControllerStateName == currentCharacterControllerName) return;

        // Of several enabled shapes with one name the last wins: with matches at 1 and 4 this
        // gives 4. Without a match it gives -1.
        var index = characterControllerStateInfoList.FindLastIndex(
            shape => shape.stateEnabled && shape.Name == characterControllerStateName);
        if (customCharacterControllerActive) Log.WriteIf(showDebugPrint, $"disabling first the character {currentCharacterControllerName}");
        // Must run before the new shape is recorded, because it reads the old one from the same
        // field. It also puts the character's own values back, so that enter saves those and not
        // the old body's. In the own body it does nothing.
        disableCustomCharacterControllerState();

        var target = index < 0 ? null : characterControllerStateInfoList[index];
        // Precedes the test below, since a shape with a template may get its body only here.
        if (target != null) spawnModelOnce(target);
        if (target is null || !target.customCharacterController)
        {
            Log.WriteIf(showDebugPrint, $"{characterControllerStateName} not found");
            return;
        }

        Log.WriteIf(showDebugPrint, $"{index} {target.Name}");
        currentCharacterControllerStateInfo = target;
        target.isCurrentCharacterController = true;
        currentCharacterControllerName = target.Name;
        setCharacterState(true);
    }

    /// <summary>
    /// Returns to the character's own body. A call while no shape is worn does nothing, so it may
    /// be repeated.
    /// </summary>
    public void disableCustomCharacterControllerState()
    {
        if (!customCharacterControllerActive || currentCharacterControllerStateInfo is not { } shape) return;
        shape.isCurrentCharacterController = false;
        shape.eventOnStateEnd.Invoke();
        if (shape.useEventToSendCharacterObjectOnStateChange)
            shape.eventToSendCharacterObjectOnEnd.Invoke(shape.customCharacterController.model);

        // The record is cleared only after this call, which would return at once without it.
        setCharacterState(false);
        currentCharacterControllerStateInfo = null;
        currentCharacterControllerName = "";
    }

    /// <summary>
    /// The pause stops this method alone; setting or disabling a shape directly still works.
    /// </summary>
    public void toggleCustomCharacterController(string characterControllerName)
    {
        if (!toggleCustomCharacterControllerPaused) toggleCustomCharacterControllerExternally(characterControllerName);
    }

    /// <summary>Also while toggling is paused. Out of any shape, whatever the name.</summary>
    public void toggleCustomCharacterControllerExternally(string characterControllerName)
    {
        if (customCharacterControllerActive) disableCustomCharacterControllerState();
        else setCustomCharacterControllerState(characterControllerName);
    }

    /// <summary>Of several shapes, the last is kept out of the draw.</summary>
    public void setRandomCustomCharacterControllerState()
    {
        var shapes = characterControllerStateInfoList;
        // An empty list changes nothing. The name is passed on, not the index, so the lookup by
        // name still applies its own rules on disabled shapes and repeated names.
        if (shapes.Count > 0) setCustomCharacterControllerState(shapes[Chance.Range(0, shapes.Count - 1)].Name);
    }

    public void setToggleCustomCharacterControllerPausedState(bool state) => toggleCustomCharacterControllerPaused = state;
    public bool isCustomCharacterControllerActive() => customCharacterControllerActive;

    /// <summary>
    /// Makes the model at most once and ties it to this character. Without a template, or with the
    /// model already made, the shape stays as it is.
    /// </summary>
    void spawnModelOnce(characterControllerStateInfo shape)
    {
        if (!shape.spawnCustomCharacterFromPrefab || !shape.customCharacterPrefab || shape.customCharacterInstantiatedObject) return;
        var model = shape.customCharacterInstantiatedObject = SceneObject.Instantiate(shape.customCharacterPrefab, Transform);
        model.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);

        var body = shape.customCharacterController = model.GetComponent<customCharacterControllerBase>();
        // The model has no body component. It stays as the made object, and the callers find
        // customCharacterController empty and stop.
        if (!body) return;
        body.eventOnInstantiateCustomCharacterObject.Invoke();
        // The body's updateAnimator methods write to this one, so it has to be set before the body
        // is entered. A shape without a template must bring its own reference.
        body.mainAnimator = mainAnimator;

        var ragdoll = model.GetComponentInChildren<genericRagdollBuilder>(includeInactive: true);
        if (ragdoll)
        {
            // Assigned before the update call below, so that the builder already knows its
            // activator there. The search takes in inactive objects, unlike the two that follow.
            ragdoll.mainRagdollActivator = mainRagdollActivator;
            ragdoll.updateRagdollActivatorPatsIngame();
        }

        var follower = model.GetComponentInChildren<followObjectPositionSystem>();
        if (follower) follower.objectToFollow = mainPlayerController.Transform;

        var slicing = model.GetComponentInChildren<simpleSliceSystem>();
        var surface = mainPlayerController.GetComponent<surfaceToSlice>();
        // Slicing needs both ends. This returns from the whole method, so a step that does not
        // concern slicing belongs above it.
        if (!slicing || !surface) return;
        slicing.mainSurfaceToSlice = surface;
        surface.setMainSimpleSliceSystem(slicing.SceneObject);
        // Comes after both sides have been told of each other.
        slicing.initializeValuesOnHackableComponent();
    }

    // ---- putting a list of shapes together

    public void addNewCustomCharacterController(customCharacterControllerBase newCustomCharacterControllerBase, string newName) =>
        characterControllerStateInfoList.Add(new() { Name = newName, customCharacterController = newCustomCharacterControllerBase });

    /// <summary>
    /// Only the template is stored; the model follows at the first use. The shape is enabled from
    /// the start and the name is not compared with those in the list, so a repeated name takes
    /// precedence over earlier ones in setCustomCharacterControllerState.
    /// </summary>
    public void addNewCustomCharacterControllerToSpawn(SceneObject newPrefab, string newName) =>
        characterControllerStateInfoList.Add(
        new() { Name = newName, spawnCustomCharacterFromPrefab = true, customCharacterPrefab = newPrefab });

    public void setStartGameWithCustomCharacterControllerFromEditor(bool state) => startGameWithCustomCharacterController = state;
    public void setCustomCharacterControllerToStartNameFromEditor(string newName) => customCharacterControllerToStartName = newName;

    /// <summary>Shows the shape that the character starts in, in place of its own body. Only the looks change.</summary>
    public void toggleCharacterModelMeshOnEditor(bool state)
    {
        if (characterControllerStateInfoList.Find(shape => shape.Name == customCharacterControllerToStartName) is not { } first) return;
        // A model made here is kept in the shape and used again when the shape is entered.
        spawnModelOnce(first);
        if (!first.customCharacterController) return;

        // Own meshes and weapons take the opposite of state, so one of the two bodies is shown at
        // a time. Animator, capsule and mode are left alone.
        genericModelVisibleOnEditor = state;
        first.customCharacterController.showMeshes(state);
        mainPlayerController.setCharacterMeshGameObjectState(!state);
        if (mainPlayerWeaponManager) mainPlayerWeaponManager.enableOrDisableAllWeaponsMeshes(!state);
    }

    /// <summary>
    /// Copies the character's present capsule into the body last used, as a start for its own
    /// values. They take effect only with the body's setCapsuleColliderValues on. Without a body or
    /// a capsule nothing is written.
    /// </summary>
    public void setCapsuleValuesFromMainCharacter()
    {
        var body = currentCustomCharacterControllerBase;
        if (!body || !mainCapsuleCollider) return;
        body.capsuleColliderDirection = mainCapsuleCollider.Axis;
        body.capsuleColliderCenter = mainCapsuleCollider.Centre;
        body.capsuleColliderRadius = mainCapsuleCollider.Radius;
        body.capsuleColliderHeight = mainCapsuleCollider.Height;
    }
}
