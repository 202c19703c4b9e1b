/*
 * Checks that the names given to checkPressedPosition come in the order of positionInfoList.
 * correctPressedIndex holds the progress: a match raises it, a miss returns it to 0, and passing
 * the last entry sets allPositionsPressed, which closes the row to further presses. While the
 * system is in use, a routine can also follow touches, cast rays from the camera and invoke the
 * PointerEvents of objects that a finger slides on to. Nothing here passes those on as names, so a
 * listener has to call checkPressedPosition.
 */
namespace Zelmar;

/// <summary>Things that must be pressed in their order. A wrong one starts the row again.</summary>
public class pressObjectsInOrderSystem : Component
{
    public class positionInfo
    {
        public string positionName = "";
        public bool usePositionEvent;
        public EventList positionEvent = new();
        public bool positionActive;
    }

    public List<positionInfo> positionInfoList = new();
    public bool allPositionsPressed;
    /// <summary>The next one.</summary>
    public int correctPressedIndex;
    public bool useIncorrectOrderSound;
    public AudioClip incorrectOrderSound;
    public AudioElement incorrectOrderAudioElement = new();
    public bool usingPressedObjectSystem;

    /// <summary>A finger that slides over them presses each.</summary>
    public bool pressObjectsWhileMousePressed;
    public LayerMask pressObjectsLayer;

    public EventList allPositionsPressedEvent = new();
    public Camera mainCamera;
    public bool mainCameraLocated;
    public AudioSource mainAudioSource;

    public bool touching;
    public Touch currentTouch;
    public SceneObject currentObjectPressed, previousObjectPressed;

    Routine sliding;

    protected override void OnStart()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        incorrectOrderAudioElement.takeOver(incorrectOrderSound, mainAudioSource);
    }

    public void startOrStopPressedObjectSystem() => setUsingPressedObjectSystemState(!usingPressedObjectSystem);

    public void setUsingPressedObjectSystemState(bool state)
    {
        usingPressedObjectSystem = state;
        // Stopped for both states, so switching on twice leaves one routine running instead of
        // two.
        stopUpdateCoroutine();
        if (!state) return;
        // As long as no camera was found, each switching on searches again; without one the
        // routine runs but follows no touches.
        if (!mainCameraLocated) mainCamera = ZLM_Utils.findMainPlayerCameraComponentOnScene();
        mainCameraLocated = mainCamera;
        sliding = StartRoutine(slide());
    }

    public void stopUpdateCoroutine() => StopRoutine(sliding);

    public void checkPressedPosition(string positionName)
    {
        // The bound on the index also covers an empty list, which has no entry to compare with.
        if (!usingPressedObjectSystem || allPositionsPressed || correctPressedIndex >= positionInfoList.Count) return;
        var expected = positionInfoList[correctPressedIndex];
        if (expected.positionName != positionName)
        {
            // The wrong press does not count as a new start. With the order A, B, C, pressing A
            // and A again returns to 0, and A must be pressed once more before B.
            resetPressedObjects();
            if (useIncorrectOrderSound) AudioPlayer.PlayOneShot(incorrectOrderAudioElement, SceneObject, 1);
            return;
        }
        expected.positionActive = true;
        // Raised before the event is invoked, so a listener that reports the next name at once is
        // compared with the next entry.
        correctPressedIndex++;
        if (expected.usePositionEvent) expected.positionEvent.Invoke();
        if (correctPressedIndex < positionInfoList.Count) return;
        allPositionsPressed = true;
        allPositionsPressedEvent.Invoke();
    }

    public void resetPressedObjects()
    {
        correctPressedIndex = 0;
        foreach (var position in positionInfoList) position.positionActive = false;
    }

    // ---- a finger, or the mouse, that slides

    IEnumerator slide()
    {
        while (usingPressedObjectSystem)
        {
            if (pressObjectsWhileMousePressed && mainCamera)
                foreach (var touch in touchJoystick.getTouches()) follow(touch);
            yield return null;
        }
    }

    void follow(Touch touch)
    {
        currentTouch = touch;
        if (touch.Phase == TouchPhase.Began) touching = true;
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) touching = false;
        if (!touching) return;

        var ray = mainCamera.ScreenRay(touch.Position);
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: pressObjectsLayer)) return;
        var pressed = hit.Collider.SceneObject;
        // A finger that rests on one object gives the same hit each frame, and this lets it press
        // only once.
        if (pressed == previousObjectPressed) return;
        currentObjectPressed = previousObjectPressed = pressed;
        // The object under the start of a touch is remembered but not pressed here: sliding from A
        // over B to C invokes the events of B and C.
        if (touch.Phase != TouchPhase.Began) press(pressed);
    }

    static void press(SceneObject pressed)
    {
        // The pattern rejects null and the second test a destroyed component; objects without
        // PointerEvents are passed over.
        if (pressed.GetComponent<PointerEvents>() is not { } listener || !listener) return;
        listener.OnEnter.Invoke();
        listener.OnPress.Invoke();
    }
}
