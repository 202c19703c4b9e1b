/*
 * Builds the riding beast and everything needed to call and ride it. Make puts together one
 * template, in which a character with a mind of its own also gets a vehicle controller (the gait)
 * and a rider system (the saddle), and Steed switches between the two when its mounted and
 * dismounted handlers run. AddWhistle gives the hero the manager that fetches the beast; Steed
 * looks for that manager when it starts and registers itself there. AddTo sets up the place in the
 * park, whose Paddock spawns the first beast and replaces a lost one.
 */
using Game.City;

namespace Game.Content;

/// <summary>The riding beast in the Park, and the whistle that calls it.</summary>
public static class Steeds
{
    public const string Whistle = "Whistle";
    /// <summary>Where the rider's feet would stand.</summary>
    public const float SaddleAboveRibs = -0.72f, SaddleAhead = -0.15f;

    /// <summary>
    /// Made at the first reading and kept; it is made again only if the kept object no longer
    /// counts as existing.
    /// </summary>
    public static SceneObject Template => field ? field : field = Make();

    /// <summary>
    /// The order matters: Steed has to exist before AddGait and AddSaddle fill in its fields, and
    /// AddSaddle takes the input manager that AddGait has made.
    /// </summary>
    static SceneObject Make()
    {
        // It starts among the Loners and changes to the Companions only in Steed.TakeSides, when
        // it is called or mounted.
        var mind = new EnemiesFeature { Temper = Temper.Loyal, Faction = Factions.Loners };
        var beast = Character.AI("Riding Beast", EnemyLooks.Companion, Tags.Friend, mind, new FistsFeature { Damage = 12 },
            new BeastFeature());
        beast.Health.healthAmount = beast.Health.maxHealthAmount = 300;
        var shapes = beast.Hub.mainCustomCharacterControllerManager;
        shapes.startGameWithCustomCharacterController = true;
        // Steed finds the ribs, and with them the height of the saddle, only while the current
        // shape is a Beast. With another shape at the start the seat would stay where AddSaddle
        // puts it.
        shapes.customCharacterControllerToStartName = Beast.Shape;
        beast.Hub.mainFindObjectivesSystem.canHearNoises = false;
        // nobody wants to sit on a man, or to have one beside him in the car
        beast.Hub.mainCharacterToReceiveOrders.characterOrderInfoList.RemoveAll(static order => order.Name == Orders.Change);
        beast.Controller.canGetOnVehicles = false;
        Leash.AddTo(beast);

        var steed = beast.Add<Steed>();
        steed.Creature = beast.Hub;
        // One usable serves for getting on and off, since Steed.Use toggles the rider's state.
        // Steed also hides this object while the beast is dead, so it must be the stirrup's own
        // and not the body.
        var stirrup = Usable.AddTo(beast.Body, "Mount", "Riding Beast", reach: 1.9f);
        stirrup.Used.Bind(steed, static (steed, hero) => steed.Use(hero));
        steed.Stirrup = stirrup.SceneObject;
        beast.RemoteEventWithObject("Set Player As Target For Mount AI").Bind(steed, static (steed, hero) => steed.Come(hero));
        AddGait(beast, steed);
        AddSaddle(beast, steed);
        return beast.Root;
    }

    /// <summary>
    /// The gait drives the same transform and rigidbody as the character's own controller.
    /// Steed.Mounted therefore pauses the beast's AI before it turns the gait on, and Dismounted
    /// turns the gait off before a living beast gets its AI back.
    /// </summary>
    static void AddGait(Character beast, Steed steed)
    {
        var gait = steed.Gait = beast.Add<wolfCharacterController>();
        gait.mainPlayerController = beast.Controller;
        gait.vehicleTransform = beast.Body.Transform;
        gait.mainRigidbody = beast.Controller.mainRigidbody;
        gait.useHorizontalInputLerp = false;
        // Steed.IsDeep looks ahead by 1 plus 0.3 times the speed: at 15 that is 5.5. Its reach
        // grows with the actual speed, so a change here needs none there.
        gait.vehicleControllerSettings = new() { canJump = true, canUseBoost = true, maxBoostMultiplier = 2, maxForwardSpeed = 15 };

        var reins = gait.mainInputActionManager = beast.Root.AddComponent<inputActionManager>();
        reins.setAutomaticValuesOnHorizontalInput = reins.setAutomaticValuesOnMouseHorizontalInput =
            reins.setAutomaticValuesOnVerticalVerticalInput = false;
        steed.Reins = beast.Root.AddComponent<Pedals>();
        steed.Reins.Input = reins;
        steed.Reins.TouchButtons = "Rolling";
        var controls = new Bindings(reins);
        controls.Press("Craft/Rise", gait, static gait => gait.inputJump());
        // Hold reports the release as well as the press, and both have to reach the gait, or the
        // boost would stay on.
        controls.Hold("Vehicle/Boost", gait, static (gait, held) => gait.inputHoldOrReleaseTurbo(held));
        // This goes to the steed and not to the gait, because the camera to be changed is the
        // rider's.
        controls.Press("Vehicle/Change View", steed, static steed => steed.ChangeView());
    }

    static void AddSaddle(Character beast, Steed steed)
    {
        var saddle = steed.Saddle = new SceneObject("Saddle", beast.Body.Transform).AddComponent<ZLMSimpleRiderSystem>();
        // The height of 0.4 holds only until Steed.OnLateFrame has found the ribs. From then on it
        // sets the seat each frame: ribs at 1.3 put it at 1.3 - 0.72 = 0.58.
        var seat = Marks.Put("Seat", beast.Body.Transform, new(0, 0.4f, SaddleAhead));
        saddle.vehicleName = "Riding Beast";
        saddle.vehicleGameObject = beast.Body;
        saddle.passengerParent = seat;
        saddle.mainInputActionManager = steed.Gait.mainInputActionManager;
        saddle.mainVehicleRigidbody = beast.Controller.mainRigidbody;
        saddle.obstacleLayer = Masks.Ground;
        saddle.changeDriverGravityWhenGetsOff = false;
        saddle.hidePlayerWeaponsWhileDriving = true;
        // The rider's parent and place hang from the seat and so move with the ribs. The two
        // places for getting off hang from the body, 1.2 to either side, and keep their height in
        // every gait.
        saddle.IKRiderInfo = new()
        {
            Name = "Rider",
            useAnimationActionIDOnDriveIdle = true,
            animationActionID = RidingMoves.OnBack,
            useIKOnVehicle = false,
            playerBodyParent = seat,
            vehicleSeatInfo = new()
            {
                isDriverSeat = true,
                seatTransform = Marks.Put("Saddle Place", seat),
                leftGetOffPosition = Marks.Put("Left Of It", beast.Body.Transform, new(-1.2f, 0.8f, 0)),
                rightGetOffPosition = Marks.Put("Right Of It", beast.Body.Transform, new(1.2f, 0.8f, 0)),
                getOffDistance = 2,
            },
        };
        // It is handed the rider info made just above, so it has to come after that.
        HopOn.AddTo(beast.Body, saddle.IKRiderInfo);
        saddle.useEventOnDriverGetOn = saddle.useEventOnDriverGetOff = true;
        // Everything that changes hands with the rider, such as AI, partner, camera, collisions
        // and health bar, is done in these two handlers. What Mounted switches off, Dismounted has
        // to switch on again.
        saddle.eventOnDriverGetOn.Bind(steed, static (steed, hero) => steed.Mounted(hero));
        saddle.eventOnDriverGetOff.Bind(steed, static (steed, hero) => steed.Dismounted(hero));
    }

    // ---- the hero's part

    public static void AddWhistle(Character hero)
    {
        // Steed.OnStart looks for this component on the object tagged as the player, and only
        // once. The hero needs it before a beast starts, or that beast is never registered as his
        // mount.
        var mounts = hero.Add<AIMountManager>();
        mounts.playerTransform = hero.Body.Transform;
        // As a child of the hero's body the mark goes where he goes: 2 to the right, 2 up and 5
        // behind him.
        mounts.teleportAIMountTargetTransform = Marks.Put("Where The Mount Appears", hero.Body.Transform, new(2, 2, -5));
        mounts.layerToTeleportRaycast = Masks.Scenery;
        mounts.raycastDistance = 8;
        // wherever in the city it was left
        mounts.minDistanceToCallAIMount = 35;
        mounts.minDistanceToTeleportAIMount = 2000;
        hero.Ability(Whistle, Glyphs.Draw(Glyphs.Ring(-0.25f, -0.2f, 0.45f),
            Glyphs.Line(-0.2f, 0.25f, 0.85f, 0.25f, 0.85f, -0.05f, 0.18f, -0.05f),
            Glyphs.Line(-0.5f, 0.55f, -0.62f, 0.8f), Glyphs.Line(-0.2f, 0.6f, -0.2f, 0.9f)), "Calls the riding beast, wherever it is.")
            .OnPress(mounts, static mounts => Call(mounts));
        var voice = hero.Body.AddComponent<AudioSource>();
        voice.Clip = VehicleSounds.Whistle;
        voice.SpatialBlend = 0;
        // The sound hangs on the manager's event and not on the button, so a press that Call turns
        // down makes none.
        mounts.eventOnCallAIMount.Bind(voice, static voice => voice.Play());
    }

    /// <summary>It comes to no swimmer, and onto no deck.</summary>
    static void Call(AIMountManager mounts)
    {
        var arrival = mounts.teleportAIMountTargetTransform.Position;
        // With ground in reach, its depth decides: 0.5 under the sea can be waded, 1.0 is more
        // than the ford of 0.8 and counts as sea. With none in reach, the end of the ray decides:
        // from 5 above the sea it ends 3 below, which is sea, while from 10 above it ends 2 above,
        // which is not.
        var isAtSea = Physics.Raycast(arrival, Vector3.Down, out var ground, mounts.raycastDistance, Masks.Scenery, hitTriggers: false)
            ? ground.Point.Y < CityPlan.SeaLevel - Steed.Ford : arrival.Y - mounts.raycastDistance < CityPlan.SeaLevel;
        // The hero's own height is tested too, so one who is in the water gets no beast even if
        // the arrival point is on land.
        if (mounts.playerTransform.Position.Y > CityPlan.SeaLevel && !isAtSea) mounts.callCurrentMount();
    }

    public static void AddTo(Site park)
    {
        park.Spot("Beside The Riding Beast", new(-17, 0, -20.4f));
        InfoPanel.At(park, new(-18.6f, 0, -22), "Riding beast",
            "[Activate Device] gets you up and down. [Boost] gallops, [Rise] leaps. [Ability Wheel] has a whistle: " +
            "it comes wherever you are.", reach: 2);
        // The mark's position and heading are where Fill spawns the beast. Fill is called at once,
        // as Watch looks for the first time only after a second.
        Marks.Put("Paddock", park.Root, new(-17, 0, -18.8f), new(0, 90, 0)).SceneObject.AddComponent<Paddock>().Fill();
    }

    /// <summary>When the beast is lost, another one comes. It lets itself be whistled for as well.</summary>
    sealed class Paddock : Component
    {
        /// <summary>
        /// False both before the first Fill and once the beast's object is gone; a dead one that
        /// still lies about counts as present.
        /// </summary>
        playerComponentsManager beast;

        public void Fill() => beast = Character.Spawn(Template, Transform.Position, Transform.EulerAngles.Y);

        protected override void OnStart() => StartRoutine(Watch());

        IEnumerator Watch()
        {
            var aMoment = Wait.Seconds(1);
            while (true)
            {
                yield return aMoment;
                // If something stands in the way, nothing is lost: the next round, a second later,
                // tries again.
                if (!beast && IsFree()) Fill();
            }
        }

        /// <summary>
        /// The sphere reaches from 0.2 below the mark to 2.2 above it. Only characters and vehicles
        /// block the place, scenery doesn't.
        /// </summary>
        bool IsFree() => Physics.OverlapSphere(Transform.Position + Vector3.Up, 1.2f, Masks.Characters | Masks.Vehicles,
            hitTriggers: false).Length == 0;
    }
}
