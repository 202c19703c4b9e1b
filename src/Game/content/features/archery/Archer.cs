namespace Game.Content;

/// <summary>
/// Stands between the buttons and the bow, and runs only while that is out. The bow is up whenever a button asks for it and the
/// body is free, and a press that comes a little early is kept until the string is drawn.
/// </summary>
public sealed class Archer : Component
{
    const float PressLasts = 0.6f;
    /// <summary>The arms follow through for that long before the bow may sink.</summary>
    const float FollowThrough = BowMoves.Recovered - 0.06f;
    const float WideRing = 64, TightRing = 20;

    /// <summary>In first person the bow has a place of its own before the eyes, and brings the hands that draw it.</summary>
    static readonly Vector3 InView = new(0.16f, -0.22f, 0.98f);
    static readonly Quaternion Slant = Quaternion.Euler(0, 0, -10);

    public playerComponentsManager Hub;
    public bowSystem Bow;
    public ThrowingArm Thrower;
    public SceneObject Quiver;
    public Image PullRing;
    public Text KindName;

    HeldButton aimButton, fireButton;
    float firePressedAt = float.MinValue, shotAt = float.MinValue, raised;
    bool aimToggled, owesShot;
    Bowstring held;
    readonly List<SceneObject> hands = [];

    playerController Body => Hub.mainPlayerController;
    bool OnTouchScreen => Hub.mainPlayerInputManager.isUsingTouchControls();
    bool WantsAim => !IsPutAway && (OnTouchScreen ? aimToggled : aimButton.IsDown);
    /// <summary>The player has asked for another weapon, which waits until the arrow is back in the quiver.</summary>
    bool IsPutAway => Hub.mainInventoryManager.mainInventoryQuickAccessSlotsSystem.isChoiceWaiting();

    bool IsFree => !Body.ragdollCurrentlyActive && !Body.isDead && !Thrower.NeedsHand && (!Body.actionActive ||
        Hub.mainPlayerActionSystem.currentCustomActionName is var action &&
        (action == Bow.loadArrowActionName || action == Bow.fireArrowActionName));

    public void SetArmed(bool armed)
    {
        Enabled = armed;
        aimToggled = false;
        owesShot = false;
        raised = 0;
        Quiver.SetActive(armed);
        GetComponent<ShoulderView>().HoldsAimedWeapon = armed;
        if (PullRing) PullRing.SceneObject.SetActive(false);
        if (held) held.Rest();
        held = armed ? Hub.mainGrabbedObjectMeleeAttackSystem.currentGrabbedObjectTransform.GetComponent<Bowstring>() : null;
        ShowHands(false);

        // a gun may have brought its own buttons already
        var panels = Hub.mainPlayerInputManager.mainPlayerInputPanelSystem;
        if (armed) panels.enableTouchPanelSchemeByName(ArcheryFeature.TouchScheme);
        else if (panels.handsTouchPanelScheme == ArcheryFeature.TouchScheme) panels.enableTouchPanelSchemeByName("On Foot");
    }

    public void ShowKind() => KindName.Content = Bow.currentBowWeaponSystemInfo.Name;

    // ---- the buttons

    public void HoldAim() => aimButton.Hold();
    public void HoldFire() => fireButton.Hold();
    /// <summary>One thumb cannot hold two buttons, so on a touch screen the aim stays until it is tapped again.</summary>
    public void PressAim() => aimToggled = Enabled && OnTouchScreen && !aimToggled;

    public void PressFire()
    {
        if (Enabled && Bow.canUseWeaponsInput()) firePressedAt = Time.Now;
    }

    /// <summary>Goes on to the next kind of arrow. A drawn bow is lowered meanwhile, and comes up again with the new arrow.</summary>
    public void NextArrow()
    {
        if (!Enabled || !Bow.canUseWeaponsInput() || Time.Now < shotAt + FollowThrough) return;
        Lower();
        Bow.inputChangeArrowType();
    }

    public void NoteShot()
    {
        shotAt = Time.Now;
        firePressedAt = float.MinValue;
        owesShot = false;
    }

    protected override void OnFrame()
    {
        if (!Bow || Time.Now < shotAt + FollowThrough) return;
        if (!IsFree) Bow.cancelBowLoadedStateIfActive();
        if (!IsFree || !Bow.canUseWeaponsInput()) return;

        var (quick, pressed) = (Bow.fireArrowWithoutAimActive, Time.Now < firePressedAt + PressLasts);
        if (WantsAim && (quick || !Bow.bowLoadedActive)) Bow.inputSetAimBowState(true);
        else if (!WantsAim && !(quick && (fireButton.IsDown || owesShot || pressed))) Lower();
        if (pressed) Fire();
    }

    void Fire()
    {
        if (Body.isCrouching()) Body.crouch();
        if (Bow.fireArrowWithoutAimActive || Body.isCrouching()) return;
        Bow.inputFireArrow();
        // from now on the shot is owed: the button need not stay down until the arrow has left
        if (Bow.fireArrowWithoutAimActive)
        {
            owesShot = true;
            firePressedAt = float.MinValue;
        }
    }

    void Lower()
    {
        if (Bow.fireArrowWithoutAimActive) Bow.inputStopFireArrowWithoutAim();
        if (Bow.bowLoadedActive) Bow.inputSetAimBowState(false);
    }

    // ---- what is seen, once the body has its last pose

    protected override void OnLateFrame()
    {
        if (!held) return;
        var pulled = Bow.lastTimePullBow > 0 && Bow.bowLoadedActive ? Time.UnscaledNow - Bow.lastTimePullBow : 0;
        ShowPull(pulled / Arrows.SecondsToFullPull);

        raised = Maths.MoveTowards(raised, Bow.bowLoadedActive ? 1 : 0, Time.Delta / 0.15f);
        var (eye, nock) = (Hub.mainPlayerCamera.mainCameraTransform, Bow.positionToPlaceArrow);
        var grip = held.Transform.Position;
        nock.LocalPosition = Vector3.Zero;
        var seesHands = Body.isPlayerOnFirstPerson() && raised > 0;
        ShowHands(seesHands);
        if (seesHands)
        {
            grip = eye.TransformPoint(InView);
            var drawn = Maths.Lerp(Bowstring.Brace, Bowstring.FullDraw, pulled / (BowMoves.Drawn - BowMoves.Nocked));
            nock.Position = eye.TransformPoint(InView + new Vector3(0.02f, 0.05f, -drawn));
        }

        held.Raise(raised, grip, Maths.LookRotation(eye.Forward, eye.Up) * Slant);
        held.DrawTo(nock.Position);
        if (!nock.SceneObject.ActiveSelf) return;
        nock.LookAt(held.ArrowRest);
        Bow.arrowMesh.GetComponent<MeshRenderer>().Mesh = Arrows.All[Bow.currentBowWeaponID].Mesh;
    }

    /// <summary>
    /// Shows the hands of first person: one on the bow, one on the string. The hand that usually carries the bow is one of these.
    /// </summary>
    void ShowHands(bool state)
    {
        if (state && hands.Count == 0)
        {
            hands.Add(Hand(held.Frame, new(InView, Slant), new(0, 0.1f, 1), right: false));
            var drawn = InView + new Vector3(0.02f, 0.05f, -Bowstring.FullDraw);
            hands.Add(Hand(Bow.positionToPlaceArrow, drawn, new(-0.2f, 0, 1), right: true));
        }
        if (!state)
        {
            hands.ForEach(static hand => SceneObject.Destroy(hand));
            hands.Clear();
        }
        if (held && held.Transform.FindChild(SeenArms.Hand) is var carrying && carrying) carrying.SceneObject.SetActive(!state);

        static SceneObject Hand(Transform held, Placement asSeen, Vector3 along, bool right)
        {
            var grip = Placement.Holding(Vector3.Zero, along, back: new(right ? 1 : -1, 0, 0));
            var mark = grip.Mark("Hand", held);
            OwnArms.AddTo(mark, Looks.Hero, right, asSeen.Then(grip));
            return mark.SceneObject;
        }
    }

    void ShowPull(float share)
    {
        PullRing.SceneObject.SetActive(Bow.bowLoadedActive);
        var size = Maths.Lerp(WideRing, TightRing, share);
        (((RectTransform)PullRing.Transform).Size, PullRing.Radius) = (new(size), size / 2);
        PullRing.Color = share >= 1 ? Theme.Accent : Theme.Ink;
    }
}
