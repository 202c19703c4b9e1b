namespace Zelmar;

/// <summary>A lock with number wheels. It opens as soon as they show its combination.</summary>
public partial class padlockSystem : Component
{
    /// <summary>A digit for each wheel, in their order.</summary>
    public string correctCode = "";
    public int numbersPerWheel;
    public List<wheelInfo> wheels = new();
    /// <summary>A turn to the next number takes one by so many seconds.</summary>
    public float rotateWheelSpeed;
    public float waitDelayAfterUnlock;

    // ---- how the wheels are turned

    /// <summary>The number keys set one wheel after the other.</summary>
    public bool allowToUseKeyboard;
    /// <summary>Up and down turn the marked wheel, left and right mark another.</summary>
    public bool allowKeyboardControls;
    public bool useMouseWheelToRotateActive = true;
    /// <summary>Off: a finger that rests on a wheel turns it on and on.</summary>
    public bool useSwipeToRotateWheels;
    public float minSwipeDist;
    public bool useSwipeAndClickForWheels;
    public SceneObject resetButton, resolveButton;
    public Transform currentWheelMark;
    public Vector3 currentWheelMarkOffset;

    public bool useEventsOnUnlock;
    public EventList eventOnUnlock = new();
    /// <summary>Its user is let go first.</summary>
    public bool callEventsAfterActivateUnlock;

    public AudioSource audioSource;
    public AudioClip corretPassSound;
    public AudioElement corretPassAudioElement = new();
    public AudioClip keyPressSound;
    public AudioElement keyPressAudioElement = new();
    public electronicDevice deviceManager;
    public examineObjectSystem examineObjectManager;

    public bool usingDevice;
    public bool unlocked;
    public string currentCodeOnWheels = "";
    public int currentWheelIndex;
    int anglePerWheel;
    playerComponentsManager user;

    public class wheelInfo
    {
        public string name = "";
        public int currentNumber;
        /// <summary>Turns about its own z.</summary>
        public Transform wheelTransform;
        public bool wheelRotating;
    }

    protected override void OnStart()
    {
        anglePerWheel = numbersPerWheel > 0 ? 360 / numbersPerWheel : 0;
        if (!deviceManager) deviceManager = GetComponent<electronicDevice>();
        if (!examineObjectManager) examineObjectManager = GetComponent<examineObjectSystem>();
        if (!audioSource) audioSource = GetComponent<AudioSource>();
        corretPassAudioElement.takeOver(corretPassSound, audioSource);
        keyPressAudioElement.takeOver(keyPressSound, audioSource);
    }

    public void activatePadlock()
    {
        usingDevice = electronicDevice.isInUse(deviceManager, usingDevice);
        if (usingDevice) user = deviceManager && deviceManager.currentPlayer
            ? deviceManager.currentPlayer.GetComponent<playerComponentsManager>() : null;
        letGoOfWheel();
        var companion = user ? user.mainPadlockSystemPlayerManagement : null;
        if (!companion) return;
        if (usingDevice) companion.setCurrentPadlockSystem(this);
        companion.setUsingPadlockState(usingDevice);
    }

    protected override void OnFrame()
    {
        if (unlocked || !usingDevice || !user) return;
        if (user.mainPlayerInputManager.isGameManagerPaused())
        {
            letGoOfWheel();
            return;
        }
        foreach (var touch in touchJoystick.getTouches()) readTouch(touch);
        if (allowToUseKeyboard) readDigits();
        if (allowKeyboardControls) readAxis();
    }

    // ---- setting a wheel

    /// <summary>One number further, unless it is still turning.</summary>
    public void turnWheel(wheelInfo wheel, int direction)
    {
        if (wheel == null || wheel.wheelRotating || numbersPerWheel <= 0) return;
        checkNumber(wheel, (wheel.currentNumber + direction + numbersPerWheel) % numbersPerWheel);
    }

    public void checkNumber(wheelInfo wheel, int number)
    {
        AudioPlayer.PlayOneShot(keyPressAudioElement, SceneObject, 1);
        if (number < 0 || number >= numbersPerWheel) return;
        wheel.currentNumber = number;
        StartRoutine(rotate(wheel));
        currentCodeOnWheels = getCurrentCodeOnWheels();
        if (currentCodeOnWheels == correctCode) setLockedState(true);
    }

    public string getCurrentCodeOnWheels() => string.Concat(wheels.Select(static wheel => wheel.currentNumber));

    IEnumerator rotate(wheelInfo wheel)
    {
        wheel.wheelRotating = true;
        var (start, angles, number) = (wheel.wheelTransform.LocalRotation, wheel.wheelTransform.LocalEulerAngles, wheel.currentNumber);
        var goal = Quaternion.Euler(angles.X, angles.Y, -number * anglePerWheel);
        try
        {
            // a number that is set while it still turns takes the wheel over
            for (var t = 0f; t < 1 && wheel.currentNumber == number;)
            {
                t += Time.Delta * rotateWheelSpeed;
                wheel.wheelTransform.LocalRotation = Maths.Slerp(start, goal, t);
                yield return null;
            }
        }
        finally
        {
            if (wheel.currentNumber == number) wheel.wheelRotating = false;
        }
    }

    // ---- all of them

    public void resetPadLock() => setAll(static _ => 0);
    public void setCorrectCode() => setAll(place => place < correctCode.Length ? correctCode[place] - '0' : -1);

    void setAll(Func<int, int> numberAt)
    {
        for (var i = 0; i < wheels.Count && !unlocked; i++)
            if (numberAt(i) is >= 0 and var number) checkNumber(wheels[i], number);
        markWheel(0);
    }

    // ---- opening

    /// <summary>Once and for all; there is no way back.</summary>
    public void setLockedState(bool state)
    {
        if (!state || unlocked) return;
        unlocked = true;
        AudioPlayer.PlayOneShot(corretPassAudioElement, SceneObject, 1);
        var ownCollider = GetComponent<Collider>();
        if (ownCollider) ownCollider.Enabled = false;

        if (callEventsAfterActivateUnlock) checkStopUsingDevice();
        if (useEventsOnUnlock) eventOnUnlock.Invoke();
        if (deviceManager) deviceManager.unlockObject();
        if (!callEventsAfterActivateUnlock) checkStopUsingDevice();
    }

    public void checkStopUsingDevice()
    {
        if (!deviceManager) return;
        if (waitDelayAfterUnlock <= 0) deviceManager.stopUsindDevice();
        else CallLater(waitDelayAfterUnlock, () => { if (usingDevice) deviceManager.stopUsindDevice(); });
    }
}
