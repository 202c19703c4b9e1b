namespace Game.Museum;

/// <summary>Two standing coffins in the Great Hall, and a guard on his round who is worth watching from inside.</summary>
static class HidingPlaces
{
    const float EyeHeight = 1.62f, LampReach = 7.5f;

    static readonly Color stone = Color.Hex(0xC9A65A), paint = Color.Hex(0x2E5F8A), dark = Color.Hex(0x15130F);
    static readonly (Vector3 Place, float Yaw)[] coffins =
        [(Rooms.Hall.At(3, along: -6, away: 0.5f), 270), (Rooms.Hall.At(1, along: 3, away: 0.5f), 90)];

    public static void Furnish(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Hall);
        foreach (var (place, yaw) in coffins) AddCoffin(site, place, yaw);
        site.Spot("Before The Sarcophagus", coffins[0].Place + Maths.Yawed(new(0, 0, -1.1f), coffins[0].Yaw), coffins[0].Yaw);
        SendGuard(site);
    }

    /// <summary>Its front is its own -z, with a slit at the height of the eyes.</summary>
    static void AddCoffin(Site site, Vector3 place, float yaw)
    {
        const float wide = 1, high = 2.3f, deep = 0.7f, wall = 0.08f, front = -deep / 2 + wall / 2;
        const float slitWide = 0.46f, slitFrom = EyeHeight - 0.07f, slitTo = EyeHeight + 0.07f;
        var look = new MeshBuilder().In(stone).Block(new(0, 0, deep / 2), new(wide, high, wall))
            .Block(new(0, high, 0), new(wide, wall, deep + wall)).Block(new(0, 0, 0), new(wide, 0.06f, deep));
        foreach (var side in new[] { -1, 1 })
            look.Block(new(side * (wide - wall) / 2, 0, 0), new(wall, high, deep))
                .Block(new(side * (wide + slitWide) / 4, slitFrom, front), new((wide - slitWide) / 2, slitTo - slitFrom, wall));
        look.Block(new(0, 0, front), new(wide, slitFrom, wall)).Block(new(0, slitTo, front), new(wide, high - slitTo, wall))
            .In(dark).Block(new(0, 0.06f, front + wall * 0.6f), new(wide - 2 * wall, slitFrom - 0.06f, 0.02f))
            .Block(new(0, slitTo, front + wall * 0.6f), new(wide - 2 * wall, high - slitTo, 0.02f));
        AddFigure(look, front - wall / 2);

        var coffin = site.Put(new(look.Build("Sarcophagus"), new(wide, high, deep)), place, yaw);
        coffin.GetComponent<MeshRenderer>().IsStatic = false;

        var device = Station.AddTo(coffin, "Hide", "Sarcophagus", eye: new(0, EyeHeight, 0), lookAt: new(0, EyeHeight, -1), reach: 1.4f);
        var pivot = Marks.Put("Pivot", coffin.Transform, new(0, EyeHeight, front + 0.22f), new(0, 180, 0));
        var eye = Marks.Put("Eye", pivot);
        var mover = device.cameraMovementManager;
        mover.cameraPosition = eye.SceneObject;
        mover.unlockCursor = false;

        var hiding = device.SceneObject.AddComponent<hideCharacterFixedPlaceSystem>();
        hiding.pivotTransform = pivot;
        hiding.cameraTransform = eye;
        (hiding.rangeAngleX, hiding.rangeAngleY) = (new(-10, 10), new(-26, 26));
        hiding.rotationSpeed = 3;
        hiding.smoothCameraRotationSpeed = 9;
        hiding.cameraCanMove = false;
        hiding.zoomEnabled = true;
        (hiding.maxZoom, hiding.minZoom) = (22, 62);
        hiding.zoomSpeed = 40;
        hiding.useMessageWhenUnableToHide = true;
        hiding.unableToHideMessage = "Not while somebody sees you";
        hiding.showMessageTime = 2;

        device.functionToUseDevice.Bind(hiding, static hiding => hiding.enableOrDisableHideState());
        device.activateEventOnTriggerStay = device.activateEventIfUnableToUseDevice = true;
        device.eventOnTriggerStayRate = 0.1f;
        device.triggerStayEvent.Bind(hiding, static hiding => hiding.checkIfDetected());
        device.unableToUseDeviceEvent.Bind(hiding, static hiding => hiding.showUnableToHideMessage());
    }

    /// <summary>A painted king: folded arms, a striped cloth, and the slit for his eyes.</summary>
    static void AddFigure(MeshBuilder look, float front)
    {
        look.In(paint).Block(new(0, 0.15f, front - 0.01f), new(0.62f, 1.25f, 0.03f), 1.15f);
        for (var stripe = 0; stripe < 6; stripe++)
            look.In(stripe % 2 == 0 ? stone * 1.15f : Paint.Lacquer)
                .Block(new(0, 0.25f + stripe * 0.17f, front - 0.03f), new(0.5f, 0.06f, 0.02f));
        look.In(stone * 1.15f).Block(new(0, EyeHeight + 0.1f, front - 0.02f), new(0.6f, 0.36f, 0.04f), 0.7f)
            .Block(new(0, EyeHeight - 0.22f, front - 0.02f), new(0.36f, 0.12f, 0.04f));
        foreach (var side in new[] { -1, 1 })
            look.In(paint).Block(new(side * 0.3f, EyeHeight - 0.3f, front - 0.02f), new(0.1f, 0.75f, 0.04f));
    }

    /// <summary>
    /// Past both coffins, slowly: first away from whoever comes in, and back along their side. He sees no farther than the light of his
    /// lamp on the floor, and takes his time to be sure. Whoever he has beaten finds him on his round again.
    /// </summary>
    static void SendGuard(Site site)
    {
        var round = new SceneObject("Guard's Round", site.Root).AddComponent<AIWayPointPatrol>();
        round.addNewPatrol();
        foreach (var (x, z) in ((float, float)[])[(-7, 9), (7, 9), (7, -6), (-7, -6)]) round.addNewWayPoint(0).LocalPosition = new(x, 0, z);
        var guard = Enemies.Thug.Spawn(round.patrolList[0].wayPoints[0].Position, yaw: 90);
        var senses = guard.GetComponent<findObjectivesSystem>();
        senses.fovTrigger.Radius = LampReach;
        senses.mainAIViewTriggerSystem.SceneObject.SetActive(false);
        senses.visionRange = 100;
        senses.timeToCheckSuspect = 2.5f;
        DrillGround.SendOnRound(guard, round);
        guard.GetComponent<AIPatrolSystem>().patrolSpeed = Senses.Stroll * 0.8f;
        guard.AddComponent<BackToRound>().Start = round.patrolList[0].wayPoints[0];
    }

    sealed class BackToRound : Component
    {
        public Transform Start;

        health hero;
        bool hasWon;

        protected override void OnStart() => hero = ZLM_Utils.findMainPlayerOnScene().GetComponent<health>();

        protected override void OnFrame()
        {
            if (hero.dead == hasWon) return;
            hasWon = hero.dead;
            if (hasWon || GetComponent<health>().dead) return;
            Character.Move(GetComponent<playerComponentsManager>(), Start);
            GetComponent<findObjectivesSystem>().resetAITargets();
        }
    }
}
