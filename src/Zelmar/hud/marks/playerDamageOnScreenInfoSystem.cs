/*
 * Shows damage and healing as numbers that fly from the targets on one player's screen. OnCreate
 * signs the player up with the shared manager; addNewTarget gives a target a holder on the canvas,
 * and setDamageInfo launches numbers under it, each moved by its own moveNumber routine.
 * OnPhysicsStep places, shows, hides and removes holders, while OnLateFrame only moves the visible
 * ones. The two halves meet in containsNumberToShow: launch sets it, and the physics step clears
 * it once the routines have destroyed their numbers.
 */
using static Zelmar.damageOnScreenInfoSystem;

namespace Zelmar;

/// <summary>The numbers that one player sees fly off whatever is hurt or healed.</summary>
public class playerDamageOnScreenInfoSystem : Component
{
    public bool showDamageActive = true;
    public bool showDamagePaused;
    public bool placeMarkAboveDamagedTargets;

    // ---- the flight, in canvas units

    /// <summary>Any way, and gone at its end. Off: up, and down again.</summary>
    public bool useRandomDirection;
    /// <summary>
    /// For damage this goes before useRandomDirection; healing ignores it.
    /// </summary>
    public bool useProjectileDirection;
    public float movementSpeed;
    public float movementAmount;
    public float maxRadiusToInstantiate;
    /// <summary>The fall, as a multiple of the rise.</summary>
    public float downMovementAmount = 2;
    public bool checkDistanceToTarget;
    /// <summary>So much shorter for each metre to the target.</summary>
    public float distanceMultiplierAmount;

    // ---- the look

    public string criticalDamageText = "CRITICAL!";
    /// <summary>A sign then tells damage from healing.</summary>
    public bool useRandomColor;
    public float randomColorAlpha;
    public Color damageColor = Color.Red;
    public Color healColor = Color.Green;

    public string mainManagerName = "Damage On Screen Info Manager";
    public string mainPanelName = "Damage On Screen Info";
    public bool useCanvasGroupOnIcons;

    public SceneObject player;
    public Transform damageNumberParent;
    /// <summary>Templates: what sits over a target, and one number.</summary>
    public SceneObject damageNumberTargetParent;
    public SceneObject damageNumberText;
    public Camera mainCamera;
    public playerCamera mainPlayerCamera;
    public damageOnScreenInfoSystem damageOnScreenInfoManager;

    public int damageOnScreenId;
    public List<targetInfo> targetInfoList = new();

    /// <summary>
    /// The search by name is done once, found or not, so a panel that appears after the first
    /// target is not picked up.
    /// </summary>
    bool mainPanelParentChecked;

    protected override void OnCreate()
    {
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
        if (!damageOnScreenInfoManager) damageOnScreenInfoManager = hudParts.findManager<damageOnScreenInfoSystem>(mainManagerName);
        if (damageOnScreenInfoManager) damageOnScreenInfoManager.addNewPlayer(this);
        else showDamageActive = false;
    }

    protected override void OnDestroy()
    {
        if (damageOnScreenInfoManager) damageOnScreenInfoManager.removePlayer(this);
    }

    // ---- targets

    targetInfo find(int objectID) => targetInfoList.Find(target => target.ID == objectID);

    public void addNewTarget(targetInfo newTarget)
    {
        if (!mainPanelParentChecked && !damageNumberParent) damageNumberParent = hudParts.findGroup(player, mainPanelName);
        mainPanelParentChecked = true;
        if (!damageNumberParent || !damageNumberTargetParent) return;

        var holder = hudParts.copyUnder(damageNumberTargetParent, damageNumberParent);
        var mark = holder.GetComponent<Image>();
        if (placeMarkAboveDamagedTargets && mark) mark.Enabled = true;
        // Each player keeps a record of their own, because the holder, the list of numbers and the
        // visible state belong to one screen. Only the description is taken over from the record
        // passed in.
        var target = new targetInfo
        {
            Name = newTarget.Name, target = newTarget.target, ID = newTarget.ID,
            iconOffset = newTarget.iconOffset, useIconOffset = newTarget.useIconOffset,
            removeDamageInScreenOnDeath = newTarget.removeDamageInScreenOnDeath,
            targetRectTransformGameObject = holder, targetRectTransform = holder.Transform as RectTransform,
            mainCanvasGroup = useCanvasGroupOnIcons ? holder.GetComponent<CanvasGroup>() : null,
        };
        showHolder(target, false);
        targetInfoList.Add(target);
    }

    public void removeElementFromList(int objectID)
    {
        if (find(objectID) is not { } target) return;
        SceneObject.Destroy(target.targetRectTransformGameObject);
        targetInfoList.Remove(target);
    }

    /// <summary>For every player.</summary>
    public void removeElementFromListByPlayer(int objectID)
    {
        if (damageOnScreenInfoManager) damageOnScreenInfoManager.removeElementFromTargetListCalledByPlayer(objectID, player);
        removeElementFromList(objectID);
    }

    protected override void OnPhysicsStep()
    {
        if (!showDamageActive || showDamagePaused || !mainCamera) return;
        for (var i = targetInfoList.Count - 1; i >= 0; i--)
        {
            var target = targetInfoList[i];
            // A dead target stays until its last number has landed; without
            // removeDamageInScreenOnDeath it stays until the target object itself is gone.
            var finished = !target.containsNumberToShow && target.isDead && target.removeDamageInScreenOnDeath;
            if (finished || !target.target || !target.targetRectTransform)
            {
                removeElementFromListByPlayer(target.ID);
                continue;
            }
            // Placed before it is shown, so that the holder does not appear for a moment at its
            // old place. Without numbers the projection is skipped.
            var shown = target.containsNumberToShow && placeHolder(target);
            if (shown != target.iconActive) showHolder(target, shown);
            // A number destroyed at the end of its flight tests false here. The flag below is
            // worked out after the holder was shown or hidden, so the holder goes one step after
            // its last number was dropped.
            target.damageNumberInfoList.RemoveAll(static number => !number.damageNumberRectTransform);
            target.containsNumberToShow = target.damageNumberInfoList.Count > 0;
        }
    }

    /// <summary>The picture moves on between two physics steps, and the numbers with it.</summary>
    protected override void OnLateFrame()
    {
        if (!showDamageActive || showDamagePaused) return;
        foreach (var target in targetInfoList)
            if (target.iconActive && target.target && target.targetRectTransform) placeHolder(target);
    }

    /// <summary>False behind the camera.</summary>
    bool placeHolder(targetInfo target)
    {
        var screenPoint =
            mainCamera.WorldToScreen(hudParts.drawnPosition(target.target) + (target.useIconOffset ? target.iconOffset : default));
        // A point behind the camera gives no usable place, so the holder keeps its last one until
        // the next physics step hides it.
        if (screenPoint.Z > 0) hudParts.place(target.targetRectTransform, screenPoint);
        return screenPoint.Z > 0;
    }

    static void showHolder(targetInfo target, bool state)
    {
        target.iconActive = state;
        hudParts.show(target.targetRectTransformGameObject, target.mainCanvasGroup, state);
    }

    // ---- numbers

    public void setDamageInfo(int objectID, float amount, bool isDamage, Vector3 direction, float healthAmount,
        float criticalDamageProbability)
    {
        if (find(objectID) is not { } target || !damageNumberText || !target.targetRectTransform) return;
        // The killing hit still gets its number, because isDead is set only at the end. Later hits
        // are dropped until one reports health above zero, which also clears isDead.
        if (target.isDead && healthAmount <= 0) return;

        var way = new Vector2(direction.X, direction.Y);
        var sign = !useRandomColor ? "" : isDamage ? "-" : "+";
        var color = useRandomColor
            ? new Color(Chance.Value, Chance.Value, Chance.Value, randomColorAlpha)
            : isDamage ? damageColor : healColor;
        // Amounts from 1 up lose their decimals, so 12.6 reads 13; smaller ones keep one, and 0.04
        // is raised to 0.1 because it would read 0.0.
        launch(target, sign + formatAmount(amount), color, isDamage, way);
        // Exactly 1 marks a critical hit. Its word is sent against the number's direction, which
        // shows only with useProjectileDirection.
        if (criticalDamageProbability == 1) createCriticalDamageText(target, -way);
        target.isDead = healthAmount <= 0;
    }

    /// <summary>A scratch is never shown as nothing.</summary>
    static string formatAmount(float amount) =>
        amount >= 1 ? amount.ToString("0") : (amount is > 0 and < 0.1f ? 0.1f : amount).ToString("F1");

    public void createCriticalDamageText(targetInfo target, Vector2 movementDirection) =>
        launch(target, criticalDamageText, damageColor, damage: true, movementDirection).Bold = true;

    Text launch(targetInfo target, string content, Color color, bool damage, Vector2 direction)
    {
        // The template must carry its Text on the top object and have a RectTransform; both are
        // used below without a check.
        var made = hudParts.copyUnder(damageNumberText, target.targetRectTransform);
        made.SetActive(true);
        var number = new damageNumberInfo
        {
            damageNumberText = made.GetComponent<Text>(),
            damageNumberRectTransform = (RectTransform)made.Transform
        };
        number.damageNumberText.Content = content;
        number.damageNumberText.Color = color;
        target.damageNumberInfoList.Add(number);
        // Set at once, so that the next physics step shows the holder and does not take a dead
        // target for finished.
        target.containsNumberToShow = true;
        number.movementCoroutine = StartRoutine(moveNumber(target.target, number.damageNumberRectTransform, damage, direction));
        return number.damageNumberText;
    }

    /// <summary>
    /// Each axis is drawn on its own and the result is not normalised, so the length of the flight
    /// varies too: (0.5, 0) covers half of it.
    /// </summary>
    public Vector2 getRandomDirection() => new(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));

    public IEnumerator moveNumber(Transform targetTransform, RectTransform damageNumberRectTransform, bool damage, Vector2 direction)
    {
        var number = damageNumberRectTransform;
        // With a movementAmount of 100, a multiplier of 2 and a target 20 metres away, 40 is taken
        // off and the number flies 60.
        var shorter = checkDistanceToTarget && player && targetTransform
            ? Vector3.Distance(player.Transform.Position, targetTransform.Position) * distanceMultiplierAmount
            : 0;
        var length = MathF.Abs(movementAmount - shorter);
        if (!useRandomDirection) number.AnchoredPosition += Chance.InsideUnitCircle * MathF.Abs(maxRadiusToInstantiate - shorter);

        var way = useProjectileDirection && damage ? direction : useRandomDirection ? getRandomDirection() : Vector2.UnitY;
        var goal = number.AnchoredPosition + way * length;
        while (fliesTo(number, goal)) yield return null;
        if (!useRandomDirection)
        {
            // The fall starts at the top and goes straight down: after 100 up, a
            // downMovementAmount of 2 ends 200 below the top, which is 100 below the start.
            goal -= Vector2.UnitY * length * downMovementAmount;
            while (fliesTo(number, goal)) yield return null;
        }
        // The number may be gone already, as it is destroyed along with its target's holder.
        if (number) SceneObject.Destroy(number.SceneObject);
    }

    /// <summary>One frame of the way; false when it has arrived or is gone.</summary>
    bool fliesTo(RectTransform number, Vector2 goal)
    {
        if (!number) return false;
        // The speed must be above zero, or the goal is never reached and the number never
        // destroyed. Less than 0.1 left over counts as arrived.
        number.AnchoredPosition = Maths.MoveTowards(number.AnchoredPosition, goal, Time.Delta * movementSpeed);
        return Vector2.Distance(number.AnchoredPosition, goal) >= 0.1f;
    }
}
