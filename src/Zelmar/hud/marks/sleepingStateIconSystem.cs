/*
 * Runs one sleeper's letters from the start of sleep to its end. setSleepState(true) prepares
 * camera, parent and duration and starts a routine, which calls updateSleepState after each
 * physics step; setSleepState(false) stops that routine and destroys the letters. Each step may
 * spawn a letter, then moves the living ones, removes the expired and advances the colour. The
 * steps share sleepIconList, which holds the letters on show, and transitionColor, the part of the
 * sleep that has passed.
 */
namespace Zelmar;

/// <summary>Letters that rise, sway and grow above a sleeper, and change colour as the sleep runs out.</summary>
public class sleepingStateIconSystem : Component
{
    /// <summary>
    /// One letter on show. Its spawnTime, together with lifeTime, decides when it goes; meshText
    /// stays null if the instance has no WorldText, and the letter then keeps its own colour.
    /// </summary>
    public class sleepIconInfo
    {
        public Transform iconTransform;
        public float spawnTime;
        public WorldText meshText;
    }

    public float lifeTime;
    public float increaseSizeSpeed;
    public int maxNumberOfIconsAtTime;
    /// <summary>Seconds between two letters.</summary>
    public float spawnRate;
    public float spawnPositionOffset;
    /// <summary>Below <see cref="parentToAttach"/>.</summary>
    public Vector3 localOffset = new(0, 0, 0.13f);

    public float movementSpeed;
    public float verticalSpeed;
    public float horizontalMovementAmount;
    /// <summary>Radians per second.</summary>
    public float horizontalMovementSpeed;

    public bool changeTextColorToDuration;
    public Color startColor = Color.White;
    public Color endColor = Color.Red;

    public SceneObject sleepIcon;
    public Transform spawnPosition;
    public health healthManager;
    public Transform parentToAttach;
    public Transform mainCameraTransform;

    // ---- state

    public bool sleepStateActive;
    public float sleepDuration;
    public float transitionColor;
    public List<sleepIconInfo> sleepIconList = new();

    /// <summary>
    /// Kept from one sleep to the next, so a sleep that follows quickly still waits out spawnRate
    /// before its first letter.
    /// </summary>
    float lastTimeSpawn;
    Routine sleepCoroutine;

    /// <summary>
    /// The test for a positive duration also guards the division by sleepDuration in
    /// updateSleepState.
    /// </summary>
    bool changesColor => changeTextColorToDuration && sleepDuration > 0;

    public void setSleepState(bool state)
    {
        sleepStateActive = state;
        if (state)
        {
            getComponents();
            transitionColor = 0;
            // Read once at the start: the colour runs over this length even if the health's value
            // changes later. Without a healthManager the value set on the field counts.
            if (healthManager) sleepDuration = healthManager.currentSedateDuration;
            activateSleepCorouine();
            return;
        }
        stopSleepCoroutine();
        foreach (var icon in sleepIconList)
            if (icon.iconTransform) SceneObject.Destroy(icon.iconTransform.SceneObject);
        sleepIconList.Clear();
    }

    public void getComponents()
    {
        if (!mainCameraTransform) mainCameraTransform = ZLM_Utils.findMainPlayerCameraTransformOnScene();
        // The offset is applied only on attaching; once the parent is right, a later change to
        // localOffset has no effect here.
        if (!parentToAttach || Transform.Parent == parentToAttach) return;
        Transform.SetParent(parentToAttach);
        Transform.LocalPosition = localOffset;
    }

    public void activateSleepCorouine()
    {
        stopSleepCoroutine();
        sleepCoroutine = StartRoutine(sleep());
    }

    public void stopSleepCoroutine() => StopRoutine(sleepCoroutine);

    IEnumerator sleep()
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            updateSleepState();
        }
    }

    public void updateSleepState()
    {
        // Spawning comes before removal, so a place freed in this step is filled in the next at
        // the earliest. With spawnRate 0.5, lifeTime 2 and a maximum of 3, the fourth letter waits
        // until the first has expired.
        if (Time.Now > lastTimeSpawn + spawnRate && sleepIconList.Count < maxNumberOfIconsAtTime && sleepIcon && spawnPosition) spawnIcon();
        // Backwards, because RemoveAt shifts the later entries down and a forward loop would skip
        // one.
        for (var i = sleepIconList.Count - 1; i >= 0; i--)
        {
            var icon = sleepIconList[i];
            if (Time.Now <= icon.spawnTime + lifeTime)
            {
                moveIcon(icon);
                continue;
            }
            SceneObject.Destroy(icon.iconTransform.SceneObject);
            sleepIconList.RemoveAt(i);
        }
        // Adds up to 1 over the sleep: with steps of 0.02 and a duration of 5, each adds 0.004,
        // and 250 steps reach endColor.
        if (changesColor) transitionColor += Time.Delta / sleepDuration;
    }

    void spawnIcon()
    {
        var made = SceneObject.Instantiate(sleepIcon, spawnPosition.Position + Vector3.Up * spawnPositionOffset, Quaternion.Identity);
        made.Transform.SetParent(spawnPosition);
        made.SetActive(true);
        lastTimeSpawn = Time.Now;
        var icon = new sleepIconInfo
        {
            iconTransform = made.Transform, spawnTime = Time.Now,
            meshText = made.GetComponentInChildren<WorldText>()
        };
        if (icon.meshText) icon.meshText.Color = startColor;
        sleepIconList.Add(icon);
    }

    void moveIcon(sleepIconInfo icon)
    {
        var letter = icon.iconTransform;
        var sway = MathF.Sin(Time.Now * horizontalMovementSpeed) * horizontalMovementAmount;
        // The target is set anew from the current position, so the lerp below works as a speed:
        // verticalSpeed 0.5, movementSpeed 2 and a step of 0.02 raise the letter by 0.02.
        var target = letter.Position + letter.Right * sway + Vector3.Up * verticalSpeed;
        letter.Position = Maths.Lerp(letter.Position, target, Time.Delta * movementSpeed);
        letter.LocalScale += new Vector3(increaseSizeSpeed * Time.Delta);
        // Forward points away from the camera, which also turns letter.Right across the view, so
        // that the next step sways sideways on the screen.
        if (mainCameraTransform) letter.Rotation = Maths.LookRotation(letter.Position - mainCameraTransform.Position);
        if (changesColor && icon.meshText) icon.meshText.Color = Color.Lerp(startColor, endColor, transitionColor);
    }
}
