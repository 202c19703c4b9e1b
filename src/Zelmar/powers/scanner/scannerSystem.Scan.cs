/*
 * Runs the scan itself, one physics step at a time while the visor is on. Each step first fills
 * the slider if the button is held, then drops a target that is gone, moves the icon and the weak
 * spot labels, and last casts a ray for the next target. scannedObject, currentObjectToScan and
 * objectToScanLocated are set together when the ray finds something and cleared together by reset,
 * and the steps between rely on that.
 */
using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>Finds an object, keeps an icon on it, and reads it.</summary>
public partial class scannerSystem
{
    public LayerMask layer;
    /// <summary>Units of the slider per second.</summary>
    public float scanSpeed;
    /// <summary>No button needs to be held.</summary>
    public bool useAutoScanner;
    /// <summary>
    /// When false, a target that is merely switched off is kept; a destroyed one is dropped either
    /// way.
    /// </summary>
    public bool removeLocatedObjectIfDisabledOnScene = true;
    /// <summary>Farther from the middle of the screen, in pixels, an object is lost.</summary>
    public bool useMaxDistanceToCameraCenter;
    public float maxDistanceToCameraCenter;

    public string scanCompleteString = "SCAN COMPLETED";
    public string scanVisorActiveString = "SCAN VISOR ACTIVE";
    public string scanningString = "SCANNING...";
    public string emptyScannerInfoString = "...";

    public SceneObject scanIcon;
    public RectTransform scanIconRect;
    /// <summary>Pixels per second.</summary>
    public float scaneIconMovementSpeed;
    public ClipPlayer iconAnimation;
    public string scannerAnimationName = "scannerTarget";
    public Slider slider;
    public Text objectName, objectInfo, scanStatus;

    public SceneObject scannedObject;
    public scanElementInfo currentObjectToScan;
    /// <summary>The middle of the view rests on something that can be scanned.</summary>
    public bool lookingObject;
    public bool objectToScanLocated;

    public void reset()
    {
        if (!slider) return;
        slider.Value = 0;
        scanStatus.Content = scanVisorActiveString;
        objectInfo.Content = emptyScannerInfoString;
        objectName.Content = "";
        scannedObject = null;
        currentObjectToScan = null;
        objectToScanLocated = false;
        scanIconRect.AnchoredPosition = Vector2.Zero;
        show(scanIcon, false);
        if (useWeakSpotScanner) disableHealtWeakSpotList();
    }

    protected override void OnPhysicsStep()
    {
        if (!scannerModeIsActivated) return;
        if (holdScannerInputActive) executeScanner();

        // Must come before trackLocatedObject, which reads the target's position. The hold is
        // ended too, so the button has to be pressed again for the next object.
        if (objectToScanLocated && (!scannedObject || removeLocatedObjectIfDisabledOnScene && !scannedObject.ActiveInHierarchy))
        {
            holdScannerInputActive = false;
            reset();
            return;
        }
        if (objectToScanLocated) trackLocatedObject();
        if (useWeakSpotScanner) placeWeakSpots();
        lookForObject();
    }

    void trackLocatedObject()
    {
        var targetOnScreen = project(mainCamera, scannedObject.Transform.Position, out var screenPoint);
        // Depth is removed so that only pixels count: a target 30 to the side and 40 below the
        // middle is 50 away.
        screenPoint.Z = 0;
        if (!targetOnScreen || useMaxDistanceToCameraCenter &&
            Vector3.Distance(screenPoint, centerOf(mainCamera)) > maxDistanceToCameraCenter)
        {
            reset();
            return;
        }

        place(scanIconRect, Maths.MoveTowards(scanIconRect.Position, screenPoint, scaneIconMovementSpeed * Time.Delta));
        if (!scanIcon.ActiveSelf) closeIconIn();
        if (useAutoScanner) executeScanner();
    }

    void closeIconIn()
    {
        scanIcon.SetActive(true);
        if (!iconAnimation) return;
        // Played backwards from its end: a clip of 0.5 seconds starts at 0.5 and runs down to 0.
        var clip = iconAnimation[scannerAnimationName];
        (clip.Speed, clip.Time) = (-1, clip.Length);
        iconAnimation.Play(scannerAnimationName);
    }

    void lookForObject()
    {
        var found = Physics.Raycast(mainCameraTransform.Position, mainCameraTransform.Forward, out var hit, distanceToScan, layer);
        var element = found ? hit.Collider.GetComponent<scanElementInfo>() : null;
        // Kept for enableScanner, which leaves the visor as it is while this is true. An object
        // already located stays so when the view moves off it, until trackLocatedObject loses it.
        lookingObject = element;
        if (!element || element.SceneObject == scannedObject) return;

        // from one object to the next the visor is empty for a step
        if (scannedObject) reset();
        else
        {
            scannedObject = element.SceneObject;
            objectToScanLocated = true;
            setScannedObjectInfo();
        }
    }

    public void executeScanner()
    {
        if (!currentObjectToScan) return;
        if (!currentObjectToScan.isScanned())
        {
            scanStatus.Content = scanningString;
            // With a speed of 0.5 and a maximum of 1 this takes 2 seconds. An object read before
            // skips it, so its text appears at once and its event is not raised again.
            slider.Value += Time.Delta * scanSpeed;
            if (slider.Value < slider.MaxValue) return;
            currentObjectToScan.scanObject();
        }
        objectChecked();
    }

    public void objectChecked()
    {
        var record = currentObjectToScan.dataObject;
        slider.Value = slider.MaxValue;
        objectInfo.Content = record.info;
        objectName.Content = record.name;
        scanStatus.Content = scanCompleteString;
    }
}
