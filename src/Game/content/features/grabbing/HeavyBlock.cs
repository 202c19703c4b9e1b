/*
 * Makes a crate that the hero drags about, and keeps his body, hands and weapons in step with it
 * while he does. Using it leads to Use, which lets go if it is held, takes hold at once if his
 * hands are free, or first has him put his weapon away in a routine. While dragger is set, OnFrame
 * keeps the palms on the block and reports obstacles that the Feeler has gathered. Ways out of the
 * hold meet in LetGo, which undoes what TakeHold did.
 */
namespace Game.Content;

/// <summary>Too heavy to lift: the hero leans his hands on it, and pushes or pulls it along.</summary>
public sealed class HeavyBlock : Component, ICharacterHold
{
    const float Size = 1.3f, Pace = 0.45f;
    /// <summary>Seconds in which a weapon is put away for it.</summary>
    const float LongestSheathing = 2;

    public dragObjectSystem Drag;
    /// <summary>
    /// The trigger that the use button finds. It travels with the hero during the drag and returns
    /// to the block's middle in LetGo.
    /// </summary>
    public Transform Reach;

    /// <summary>
    /// Scenery that the feeler touches now. It is kept up between drags too, so a new hold starts
    /// with the right answer.
    /// </summary>
    readonly List<Collider> obstacles = [];
    /// <summary>
    /// Set from TakeHold to LetGo; it is what tells whether the block is held.
    /// </summary>
    playerComponentsManager dragger;
    /// <summary>None when he came with empty hands.</summary>
    string modeBefore;

    public static void AddTo(Site site, Vector3 foot)
    {
        var thing = new SceneObject("Heavy Block", site.Root) { Layer = GameLayers.LooseThings };
        // The origin is the middle of the cube, so it is lifted by 0.65 to stand on its foot, and
        // the look is lowered by as much.
        thing.Transform.LocalPosition = foot + new Vector3(0, Size / 2, 0);
        Figures.Show("Look", thing.Transform, Props.Crate.Mesh, Paint.Material(Color.Hex(0xE6F0FF)), new(0, -Size / 2, 0))
            .Transform.LocalScale = new(Size);
        thing.AddComponent<BoxCollider>().Size = new(Size);

        thing.AddComponent<ComesBack>();
        var block = thing.AddComponent<HeavyBlock>();
        var drag = block.Drag = thing.AddComponent<dragObjectSystem>();
        drag.mainRigidbody = thing.AddComponent<Body>();
        drag.mainRigidbody.Mass = 200;
        drag.mainRigidbody.FreezeRotation = true;
        // Measured from the middle: 0.65 + 0.55 = 1.2, which leaves him 0.55 from the face.
        drag.distanceToPlayer = Size / 2 + 0.55f;
        drag.checkObstacleRaycastDistance = 0.3f;
        drag.adjustObjectPositionSpeed = 1;
        // 0.5 high about the middle, so its underside is 0.65 - 0.25 = 0.4 above the floor, and
        // the floor itself is not felt as an obstacle.
        drag.obstacleTrigger = Site.Space("Feeler", thing.Transform, default, new(Size - 0.2f, 0.5f, Size - 0.2f)).GetComponent<Collider>();
        drag.obstacleTrigger.SceneObject.AddComponent<Body>().IsKinematic = true;
        drag.obstacleTrigger.SceneObject.AddComponent<Feeler>().Block = block;
        drag.playerDragPosition = Mark("Feet");
        drag.rightIKHandPosition = Mark("Palm");
        drag.leftIKHandPosition = Mark("Palm");
        drag.eventOnFarFromObject.Bind(block, static block => block.LetGo());
        var usable = Usable.AddTo(thing, "Drag", thing.Name, reach: 1.4f);
        usable.Used.Bind(block, static (block, user) => block.Use(user));
        block.Reach = usable.Transform;

        Transform Mark(string name) => new SceneObject(name, thing.Transform).Transform;
    }

    void Use(SceneObject user)
    {
        if (dragger)
        {
            LetGo();
            return;
        }

        var hub = user.GetComponent<playerComponentsManager>();
        if (hub.mainPlayerController.customCharacterControllerActive) return; // a beast has paws, and no hands
        if (HasFreeHands(hub)) TakeHold(hub);
        else StartRoutine(TakeHoldUnarmed(hub));
    }

    /// <summary>
    /// Nothing carried, no weapon in use or in hand, and no action still playing.
    /// </summary>
    static bool HasFreeHands(playerComponentsManager hub) => !hub.mainGrabObjects.isGrabbedObject() &&
        !hub.mainPlayerWeaponsManager.isUsingWeapons() && hub.mainPlayerWeaponsManager.checkPlayerIsNotCarringWeapons() &&
        !hub.mainPlayerController.isActionActive();

    /// <summary>
    /// Combat mode makes him put the weapon away, which takes some frames. The wait ends after two
    /// seconds at most, so the hands are checked once more, and he must still be within 0.5 of
    /// where he asked, with the block not yet taken.
    /// </summary>
    IEnumerator TakeHoldUnarmed(playerComponentsManager hub)
    {
        var place = hub.Transform.Position;
        modeBefore = hub.mainPlayerStatesManager.currentPlayersModeName;
        ModesFeature.Enter(hub.mainPlayerStatesManager, ModesFeature.Combat);
        var giveUpAt = Time.Now + LongestSheathing;
        while (!HasFreeHands(hub) && Time.Now < giveUpAt) yield return null;
        if (HasFreeHands(hub) && !dragger && Vector3.Distance(place, hub.Transform.Position) < 0.5f) TakeHold(hub);
    }

    void TakeHold(playerComponentsManager hub)
    {
        hub.mainPlayerController.setHold(this, true);
        // Must come before Burden, which reads it.
        dragger = hub;
        Burden(true);
        Drag.setCurrentPlayer(hub.SceneObject);
        Drag.grabObject();
    }

    void ICharacterHold.letGo() => LetGo();

    /// <summary>
    /// May be called when nobody holds the block, as Settle does, hence the checks. Burden and the
    /// return to the former mode need dragger, so it is cleared after them.
    /// </summary>
    void LetGo()
    {
        if (dragger) dragger.mainPlayerController.setHold(this, false);
        Drag.dropObject();
        Drag.setObstacleFoundState(false);
        if (dragger) Burden(false);
        if (dragger && modeBefore != null) ModesFeature.Enter(dragger.mainPlayerStatesManager, modeBefore);
        dragger = null;
        modeBefore = null;
        Reach.LocalPosition = Vector3.Zero;
    }

    /// <summary>It has arrived, and stays.</summary>
    public void Settle()
    {
        var hero = SceneObject.FindWithTag(Tags.Player);
        LetGo();
        // Fixed in place after the hero has been released; a kinematic body is no longer moved by
        // pushes.
        Drag.mainRigidbody.IsKinematic = true;
        if (hero) Reach.GetComponent<Usable>().Withdraw(hero);
    }

    /// <summary>
    /// The same calls put the load on and take it off: he strafes, cannot jump or run, walks at
    /// 0.45 of his pace, and has both hands led to the palms.
    /// </summary>
    void Burden(bool state)
    {
        var body = dragger.mainPlayerController;
        body.strafeFor(this, state);
        body.setJumpInputPausedState(state);
        body.setRunInputPausedState(state);
        body.gaitPace.Hold(this, Pace, state);

        dragger.mainIKSystem.setGrabedObjectState(state, state,
        [
            new() { IKGoal = IKGoal.RightHand, useHand = true, handTransform = Drag.rightIKHandPosition },
            new() { IKGoal = IKGoal.LeftHand, useHand = true, handTransform = Drag.leftIKHandPosition },
        ]);
    }

    protected override void OnFrame()
    {
        if (!dragger) return;
        if (!dragger.mainPlayerController.canMove || dragger.mainGravitySystem.gravityPowerActive)
        {
            LetGo();
            return;
        }

        // any of its sides may be the one that he holds
        var hero = dragger.Transform;
        // Reckoned from the hero's facing, not the block's: 0.69 from the middle towards him, just
        // off the surface, and 0.5 above the middle, with the palms 0.25 to either side.
        var face = Transform.Position - hero.Forward * (Size / 2 + 0.04f) + Vector3.Up * 0.5f;
        Lay(Drag.rightIKHandPosition, face + hero.Right * 0.25f, hero.Rotation);
        Lay(Drag.leftIKHandPosition, face - hero.Right * 0.25f, hero.Rotation);
        // the trigger goes with him, so the use button lets go of the block and uses nothing that he passes
        Reach.Position = hero.Position;
        // Reads as obstacleFound != (Count > 0), so Drag is told when the answer changes and not
        // in each frame.
        if (Drag.obstacleFound != obstacles.Count > 0) Drag.setObstacleFoundState(obstacles.Count > 0);
    }

    static void Lay(Transform palm, Vector3 place, Quaternion facing) =>
        palm.SetPositionAndRotation(place, facing * Placement.Holding(default, along: Vector3.Up, back: Vector3.Back).Turn);

    public sealed class Feeler : Component
    {
        public HeavyBlock Block;

        protected override void OnTriggerEnter(Collider other)
        {
            // Triggers and things outside the scenery layers do not block the way. On exit they
            // are not in the list, and removing them does nothing.
            if (Block && !other.IsTrigger && Masks.Scenery.Has(other.SceneObject.Layer)) Block.obstacles.Add(other);
        }

        protected override void OnTriggerExit(Collider other)
        {
            if (Block) Block.obstacles.Remove(other);
        }
    }
}
