/*
 * Tints one player's picture after a hit and points to those who dealt it. A hit enters through
 * setDamageDir, which opens the panel, notes the time and starts the wounding state. OnPhysicsStep
 * then deepens the tint, keeps the attackers' icons up to date and, once canStartToHeal agrees,
 * swaps wounding for healWounds, under which fadeTint runs until the panel is hidden. A new hit in
 * either state starts the wound again.
 */
namespace Zelmar;

/// <summary>Being hurt: a tint over the picture that grows as health drops, and for each attacker an arrow or a mark.</summary>
public class damageScreenSystem : Component
{
    public class damageInfo
    {
        public SceneObject enemy;
        /// <summary>The arrow, for an attacker who is not in the picture.</summary>
        public SceneObject damageDirection;
        /// <summary>The mark over one who is.</summary>
        public SceneObject damagePosition;
        /// <summary>
        /// Renewed by each further hit from the same attacker, so the icons go timeToStartToHeal
        /// seconds after the last one.
        /// </summary>
        public float woundTime;
    }

    public bool damageScreenEnabled;
    public Color damageColor;
    public float maxAlphaDamage = 0.6f;
    public float fadeToDamageColorSpeed;
    public float fadeToTransparentSpeed;
    /// <summary>Seconds after a hit until the tint fades and the attacker's arrow goes.</summary>
    public float timeToStartToHeal;
    public bool showDamageDirection;
    public bool showDamagePositionWhenEnemyVisible;
    /// <summary>Without this, no arrows or marks are made.</summary>
    public bool showAllDamageDirections;
    public bool checkHealthAmountOnStart;
    public bool usedByAI;

    public SceneObject damageScreen;
    public Graphic damageImage;
    /// <summary>Templates. The arrow is drawn pointing up.</summary>
    public SceneObject damageDirectionIcon;
    public SceneObject damagePositionIcon;

    public SceneObject playerControllerGameObject;
    public playerCamera mainPlayerCamera;
    public Camera mainCamera;
    public health healtManager;

    // ---- state

    public List<damageInfo> enemiesDamageList = new();
    public bool wounding;
    public bool healWounds;

    bool showDamageImage;
    bool noAttackerFound;
    float lastTimeWounded;

    public void setUsedByAIState(bool state) => usedByAI = state;
    public void setDamageScreenEnabledState(bool state) => damageScreenEnabled = state;
    public void setDamageScreenEnabledStateFromEditor(bool state) => damageScreenEnabled = state;

    bool isOn => damageScreenEnabled && !usedByAI;
    float healthShare => healtManager ? Maths.Divide(healtManager.getCurrentHealthAmount(), healtManager.getMaxHealthAmount()) : 1;

    protected override void OnStart()
    {
        if (usedByAI) return;
        if (damageImage) damageImage.Color = damageColor;
        if (checkHealthAmountOnStart) checkHealthState();
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
    }

    public void checkHealthState()
    {
        if (healthShare < 1) setDamageDirectionWithDamageScreen(null);
    }

    // ---- a hit

    public void setDamageDirectionWithDamageScreen(SceneObject enemy) => setDamageDir(enemy, showDamageImageValue: true);
    public void setDamageDirectionWithoutDamageScreen(SceneObject enemy) => setDamageDir(enemy, showDamageImageValue: false);

    public void setDamageDir(SceneObject enemy, bool showDamageImageValue)
    {
        if (!isOn) return;
        // A wound the player dealt to themselves has no direction, so it is treated like one
        // without an attacker.
        noAttackerFound = !enemy || enemy == playerControllerGameObject;
        if (showAllDamageDirections && !noAttackerFound) entryOf(enemy).woundTime = Time.Now;
        showDamageImage = showDamageImageValue;
        lastTimeWounded = Time.Now;
        wounding = true;
        healWounds = false;
        // The panel is opened even for a hit without tint, because makeIcon puts the arrows and
        // marks under it.
        hudParts.show(damageScreen, true);
    }

    damageInfo entryOf(SceneObject enemy)
    {
        // There is one entry for each attacker: a second hit finds the first entry and makes no
        // new icons.
        var entry = enemiesDamageList.FindLast(known => known.enemy == enemy);
        if (entry != null) return entry;
        entry = new() { enemy = enemy, damageDirection = makeIcon(damageDirectionIcon), damagePosition = makeIcon(damagePositionIcon) };
        enemiesDamageList.Add(entry);
        return entry;
    }

    SceneObject makeIcon(SceneObject template)
    {
        if (!template || !damageScreen) return null;
        var icon = hudParts.copyUnder(template, damageScreen.Transform);
        icon.SetActive(false);
        return icon;
    }

    // ---- and after it

    protected override void OnPhysicsStep()
    {
        if (!isOn) return;
        if (wounding)
        {
            if (showDamageImage && damageImage) deepenTint();
            // Has to come before canStartToHeal: it drops the expired entries, and an empty list
            // is what lets healing begin in the same step.
            followAttackers();
            if (canStartToHeal())
            {
                wounding = false;
                healWounds = true;
            }
        }
        if (healWounds || wounding && showAllDamageDirections && enemiesDamageList.Count == 0) fadeTint();
    }

    /// <summary>
    /// The goal is the share of health lost, approached bit by bit and capped. With 75 of 100
    /// health it is 0.25; with 10 of 100 it is 0.9, but the default cap holds the tint at 0.6.
    /// </summary>
    void deepenTint() => damageImage.Color.A =
        MathF.Min(maxAlphaDamage, Maths.Lerp(damageImage.Color.A, 1 - healthShare, Time.Delta * fadeToDamageColorSpeed));

    bool canStartToHeal()
    {
        var timeIsUp = Time.Now > lastTimeWounded + timeToStartToHeal;
        // With directions on, a known attacker's entry keeps the wound open until it expires or
        // the attacker is gone, so an empty list is enough. A hit without attacker leaves no entry
        // and must wait for the clock: hit at 10 with a wait of 3, it heals after 13.
        return showAllDamageDirections ? enemiesDamageList.Count == 0 && (timeIsUp || !noAttackerFound) : timeIsUp;
    }

    void fadeTint()
    {
        if (showDamageImage && damageImage)
        {
            damageImage.Color.A = MathF.Max(0, damageImage.Color.A - Time.Delta * fadeToTransparentSpeed);
            // The panel stays until the tint is gone: from 0.6 at a speed of 0.3 that takes two
            // seconds. When the tint takes no part, the panel closes at once.
            if (damageImage.Color.A > 0) return;
        }
        hudParts.show(damageScreen, false);
        healWounds = false;
    }

    void followAttackers()
    {
        // Backwards, so that RemoveAt does not shift entries still to be visited.
        for (var i = enemiesDamageList.Count - 1; i >= 0; i--)
        {
            var entry = enemiesDamageList[i];
            if (!entry.enemy || Time.Now > entry.woundTime + timeToStartToHeal)
            {
                SceneObject.Destroy(entry.damageDirection);
                SceneObject.Destroy(entry.damagePosition);
                enemiesDamageList.RemoveAt(i);
            }
            else if (showDamageDirection && mainCamera)
            {
                pointAt(entry);
            }
        }
    }

    void pointAt(damageInfo entry)
    {
        var targetOnScreen = hudParts.project(mainCamera, entry.enemy.Transform.Position, out var screenPoint);
        hudParts.show(entry.damageDirection, !targetOnScreen);
        hudParts.show(entry.damagePosition, targetOnScreen && showDamagePositionWhenEnemyVisible);
        if (targetOnScreen && entry.damagePosition) hudParts.place(entry.damagePosition.Transform, screenPoint);
        if (targetOnScreen || !entry.damageDirection) return;

        // what lies behind the camera is projected through the middle to the opposite side
        var way = (screenPoint - hudParts.centerOf(mainCamera)) * (screenPoint.Z < 0 ? -1 : 1);
        // Atan2 measures from the right and the arrow is drawn upwards, hence the 90 degrees less:
        // a target to the right gives 0 - 90 = -90, one straight above gives 90 - 90 = 0.
        entry.damageDirection.Transform.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Maths.Rad2Deg - 90);
    }
}
