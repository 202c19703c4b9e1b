namespace Zelmar;

/// <summary>
/// A spot from which things far apart line up into a picture. Beeps lead the player there; a photo that shows them all solves it.
/// </summary>
public class cameraPerspectiveSystem : Component
{
    public Transform positionToStay;
    public Transform positionToLook;
    /// <summary>Every one must be in the photo.</summary>
    public List<Transform> objectToLookList = new();
    /// <summary>From the spot, in metres, and from the point to look at, in degrees.</summary>
    public float maxDistance;
    public float maxAngle;
    public LayerMask layerForUsers;

    // ---- what a right photo does
    public bool activateObjectOnCapture;
    public List<SceneObject> objectToActiveList = new();
    public bool disableObjectOnCapture;
    public List<SceneObject> objectToDisableList = new();
    public bool useEventFunction;
    public EventList eventFunction = new();
    public bool useCaptureSound;
    public AudioClip captureSound;
    public AudioElement captureAudioElement = new();
    public AudioSource captureAudioSource;

    // ---- the beeps
    public bool useProximitySound;
    public AudioClip proximitySound;
    public AudioElement proximityAudioElement = new();
    public AudioSource bipAudioSource;
    public float maxPitchValue = 3;

    public bool showDebugPrint;

    public bool captureTakenCorrectly;
    public bool playerInside;
    public SceneObject currentPlayer;
    public smartphoneDevice smartphoneDeviceManager;
    public float triggerDistance;
    /// <summary>How far he still is, of the way from where he came in.</summary>
    public float distancePercentage = 1;
    public float soundRate;

    /// <summary>On the spot itself the beeps are a steady tone, no more.</summary>
    const float fastestBeep = 0.08f, lowestPitch = 0.1f;
    float lastTimePlayed;
    Routine updateCoroutine;

    protected override void OnStart()
    {
        captureAudioElement.takeOver(captureSound, captureAudioSource);
        proximityAudioElement.takeOver(proximitySound, bipAudioSource);
    }

    // ---- coming and going

    protected override void OnTriggerEnter(Collider other)
    {
        if (playerInside || !positionToStay || !layerForUsers.Has(other.SceneObject.Layer)) return;
        var hub = other.GetComponent<playerComponentsManager>();
        if (!hub || !hub.mainPlayerCamera || hub.mainPlayerCamera.usedByAI) return;
        currentPlayer = other.SceneObject;
        playerInside = true;
        findPhone();
        if (smartphoneDeviceManager && !captureTakenCorrectly) smartphoneDeviceManager.setCurrentPerspectiveSystem(this);
        triggerDistance = distanceToSpot();
        soundRate = 0;
        lastTimePlayed = Time.Now;
        if (bipAudioSource) bipAudioSource.Pitch = 1;
        stopUpdateCoroutine();
        updateCoroutine = StartRoutine(guide());
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.SceneObject != currentPlayer) return;
        leavePhone();
        currentPlayer = null;
        smartphoneDeviceManager = null;
        playerInside = false;
        stopUpdateCoroutine();
    }

    /// <summary>Where two spots touch, the one that he entered last has it.</summary>
    void leavePhone()
    {
        var phone = smartphoneDeviceManager;
        if (phone && phone.currentPerspectiveSystem == this) phone.removeCurrentPerspectiveSystem();
    }

    /// <summary>He may draw it only here, or come back from a spot that touches this one.</summary>
    void findPhone()
    {
        if (captureTakenCorrectly) return;
        if (!smartphoneDeviceManager) smartphoneDeviceManager = phoneOfPlayer();
        if (smartphoneDeviceManager && !smartphoneDeviceManager.currentPerspectiveSystem)
            smartphoneDeviceManager.setCurrentPerspectiveSystem(this);
    }

    smartphoneDevice phoneOfPlayer()
    {
        var hub = currentPlayer.GetComponent<playerComponentsManager>();
        var phone = currentPlayer.GetComponentInChildren<smartphoneDevice>();
        if (!phone) phone = hub.mainPlayerCamera.SceneObject.GetComponentInChildren<smartphoneDevice>();
        return phone;
    }

    float distanceToSpot() => Vector3.Distance(currentPlayer.Transform.Position, positionToStay.Position);

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    IEnumerator guide()
    {
        while (playerInside && !captureTakenCorrectly)
        {
            findPhone();
            if (useProximitySound && Time.Now > lastTimePlayed + soundRate) beep();
            yield return Wait.PhysicsStep;
        }
    }

    /// <summary>The nearer, the faster and the higher.</summary>
    void beep()
    {
        distancePercentage = Maths.Divide(distanceToSpot(), triggerDistance);
        var pitch = (1 - distancePercentage) * (maxPitchValue - 1) + 1;
        if (proximityAudioElement.audioSource)
            proximityAudioElement.audioSource.Pitch = Maths.Clamp(pitch > 0 ? pitch : lowestPitch, lowestPitch, maxPitchValue);
        AudioPlayer.PlayOneShot(proximityAudioElement, SceneObject, 1);
        lastTimePlayed = Time.Now;
        soundRate = MathF.Max(distancePercentage, fastestBeep);
    }

    // ---- the photo

    public void checkCurrentPlayerPosition(Transform playerPosition, Transform cameraTransform, Camera deviceCamera)
    {
        if (captureTakenCorrectly || !positionToStay || !positionToLook) return;
        if (Vector3.Distance(playerPosition.Position, positionToStay.Position) > maxDistance) return;
        if (Maths.Angle(cameraTransform.Forward, positionToLook.Position - cameraTransform.Position) >= maxAngle) return;
        foreach (var thing in objectToLookList)
            if (thing && !hudParts.project(deviceCamera, thing.Position, out _)) return;
        solve();
    }

    void solve()
    {
        playSound();
        captureTakenCorrectly = true;
        if (activateObjectOnCapture) switchAll(objectToActiveList, true);
        if (disableObjectOnCapture) switchAll(objectToDisableList, false);
        if (useEventFunction) eventFunction.Invoke();
        leavePhone();
        stopUpdateCoroutine();
        if (showDebugPrint) Log.Write("capture done correctly");

        static void switchAll(List<SceneObject> things, bool state)
        {
            foreach (var thing in things)
                if (thing) thing.SetActive(state);
        }
    }

    public void playSound()
    {
        if (!useCaptureSound) return;
        ZLM_Utils.checkAudioSourcePitch(captureAudioElement.audioSource);
        AudioPlayer.PlayOneShot(captureAudioElement, SceneObject, 1);
    }
}
