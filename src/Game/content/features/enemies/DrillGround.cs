/*
 * Builds a practice area out of panels, buttons and props, and runs what the buttons set off.
 * AddTo makes the site and calls the four builders, which stand their things along one row and
 * bind each button to its action. Round and Muzzle are filled by the builders and read later, when
 * a button is pressed. Enemies who have joined the hero are kept in Memory as numbers made from
 * their names, and ComeAlongAgain spawns them anew from those.
 */
namespace Game.Content;

/// <summary>Along the south side of the Plaza: buttons that call enemies, and all that can be done about them.</summary>
public sealed class DrillGround : Component
{
    /// <summary>
    /// The Z of the whole row. Everything here is placed relative to it, so changing it moves the
    /// buttons and their props together, but not the way points of the round.
    /// </summary>
    const float Row = -20.5f;
    const int SirenNoise = 1;

    /// <summary>
    /// The reaction is tied to the siren by its ID, which AddNoises gives to the siren's noise as
    /// well. All guards share this one object.
    /// </summary>
    static readonly noiseReactionData Jumpy = new()
    {
        noiseReactionInfoList =
        [
            new()
            {
                Name = "Siren", ID = SirenNoise, runAwayFromNoiseOrigin = true,
                useRemoteEventOnNoise = true, remoteEventOnNoise = Senses.Hurry,
            },
        ],
    };

    public AIWayPointPatrol Round;
    public Transform Muzzle;

    public static void AddTo(Site plaza)
    {
        var site = new Site("Drill Ground", Vector3.Zero, plaza.Root);
        var ground = site.Root.SceneObject.AddComponent<DrillGround>();
        site.Spot("Drill Ground", new(-12, 0, Row + 2.5f));
        site.Spot("Drill Ground Middle", new(-10, 0, Row + 10));
        ground.AddCalls(site);
        ground.AddRound(site);
        AddNoises(site);
        ground.AddTricks(site);
    }

    void AddCalls(Site site)
    {
        InfoPanel.At(site, new(-21, 0, Row), "Enemies", "Call any of them with [Activate Device]. Several take turns and circle you.");
        const float first = -19, last = -6.75f;
        foreach (var (i, enemy) in Enemies.All.Index())
        {
            // Spreads the buttons evenly from first to last: eight enemies would stand 1.75 apart.
            // The list needs at least two, because its length less one is the divisor.
            var x = float.Lerp(first, last, i / (Enemies.All.Length - 1f));
            // The enemy arrives 11 in front of its own button, at Z -9.5, turned by 180 degrees to
            // face the row.
            var place = Marks.Put("Arrival", site.Root, new(x, 0, Row + 11));
            Figures.Button(site, new(x, 0, Row), enemy.Color, "Call", enemy.Name)
                .Bind(enemy, place, static (enemy, place) => enemy.Spawn(place.Position, yaw: 180));
        }
    }

    // ---- a guard on his round, and how to get past him

    void AddRound(Site site)
    {
        InfoPanel.At(site, new(5, 0, Row), "The guard",
            "Call him, and he walks his round. From afar he only wonders. A shot or the gong makes him go and look. " +
            "Crouch with [Crouch] in the tall grass and he won't see you.");
        Figures.Button(site, new(7.5f, 0, Row), Theme.Accent, "Call", "Guard").Bind(this, static (ground, _) => ground.CallGuard());

        Round = new SceneObject("Round", site.Root).AddComponent<AIWayPointPatrol>();
        // The patrol has to exist before the way points, which are added to patrol number 0.
        // CallGuard reads that same patrol.
        Round.addNewPatrol();
        // The corners of a rectangle of 12 by 10. The first leg runs along X, which is why
        // CallGuard spawns the guard with a yaw of 90.
        foreach (var (x, z) in ((float, float)[])[(6, 8), (18, 8), (18, 18), (6, 18)]) Round.addNewWayPoint(0).LocalPosition = new(x, 0, z);

        var gong = new SceneObject("Gong", site.Root).AddComponent<noiseSystem>();
        gong.Transform.LocalPosition = new(10, 0, Row + 1);
        gong.useNoise = gong.useNoiseDetection = true;
        gong.noiseRadius = 45;
        // At 90 a second the noise needs half a second to spread to its radius of 45.
        gong.noiseExpandSpeed = 90;
        gong.noiseDetectionLayer = Masks.Characters;
        var sound = Speaker(gong, pitch: 140);
        // The button has two handlers, one for the noise that the characters notice and one for
        // the sound that is heard.
        Figures.Button(site, new(10, 0, Row), Paint.Signal, "Strike", "Gong")
            .Bind(gong, static (gong, _) => gong.activateNoise()).Bind(sound, static (sound, _) => sound.Play());

        AddGrass(site, new(19, 0, Row + 1.5f));
    }

    /// <summary>
    /// Each press spawns another guard at the first way point, and all of them walk the same Round.
    /// </summary>
    void CallGuard() => SendOnRound(Enemies.Thug.Spawn(Round.patrolList[0].wayPoints[0].Position, yaw: 90), Round);

    /// <summary>With a fan on the ground that shows where he looks.</summary>
    public static void SendOnRound(SceneObject guard, AIWayPointPatrol round)
    {
        // The guard must have its senses already. The patrol is added to the same object and
        // handed to them, since they are what sends him back and forth between walking and
        // fighting.
        var senses = guard.GetComponent<findObjectivesSystem>();
        var patrol = senses.AIPatrolManager = guard.AddComponent<AIPatrolSystem>();
        patrol.patrolPath = round;
        patrol.changeBetweenPointRandomly = false;
        patrol.generalWaitTimeBetweenPoints = 1.5f;
        patrol.patrolSpeed = patrol.returnToPatrolSpeed = Senses.Stroll;
        senses.returnToPositionWhenNoiseChecked = senses.returnToPositionAfterNoEnemiesFound = false;
        senses.useNoiseReactionInfo = true;
        senses.mainNoiseReactionData = Jumpy;

        // The fan lies 0.06 above the guard's feet, so that it doesn't flicker against the ground
        // in the same plane.
        var shown = Figures.Show("Field Of View", guard.Transform, null, new(Color.White, "Transparent"), new(0, 0.06f, 0));
        var fan = shown.AddComponent<fieldOfViewMeshSystem>();
        fan.mainMeshRenderer = fan.viewMeshFilter = shown.GetComponent<MeshRenderer>();
        fan.mainMeshRenderer.CastsShadow = false;
        // The senses' event is switched on here for the sake of the handler below that restores
        // the regular colour. Without it the fan would keep its alarm colour after the enemy is
        // lost.
        fan.fieldOfViewActive = fan.useObstacleRaycast = senses.useEventOnNoEnemies = true;
        // Radius and angle come from the senses, so the fan shows what the guard really covers.
        // They are read once, so a later change to his sight has to be passed on to the fan too.
        fan.viewRadius = senses.fovTrigger.Radius;
        fan.viewAngle = senses.visionRange;
        fan.obstacleMask = Masks.Scenery;
        fan.meshResolution = 0.2f;
        fan.edgeResolveIterations = 3;
        fan.edgeDstThreshold = 1;
        fan.originalColor = Theme.Accent.WithAlpha(0.22f);
        fan.alertColor = Theme.Danger.WithAlpha(0.22f);
        senses.eventOnSpotted.Bind(fan, static fan => fan.setAlertColor());
        senses.eventOnNoEnemies.Bind(fan, static fan => fan.setRegularColor());
        // A dead guard sees nothing, so his fan goes out.
        senses.AINavMeshManager.eventOnDeath.Bind(fan, static fan => fan.setActiveState(false));
    }

    static void AddGrass(Site site, Vector3 middle)
    {
        var blades = new MeshBuilder();
        // The fixed seed makes the grass grow the same way each time.
        var dice = new Random(3);
        // The blades stand within 2 of the middle on either axis and are 0.9 to 1.4 high.
        for (var i = 0; i < 260; i++)
            blades.In(Color.Lerp(Paint.Lawn, Color.Hex(0x4E7D3A), dice.NextSingle()))
                .Pillar(new(dice.NextSingle() * 4 - 2, 0, dice.NextSingle() * 4 - 2), 0.05f, 0.9f + dice.NextSingle() * 0.5f, 0, sides: 3);
        var grass = site.Put(new(blades.Build("Tall Grass")), middle);
        // The cover is 3.6 wide and the grass 4, so it ends 0.2 inside the blades on each side.
        // Someone at the very edge isn't hidden yet.
        var cover = Site.Space("Cover", grass.Transform, Vector3.Up, new(3.6f, 2, 3.6f)).AddComponent<hideFromEnemiesSystem>();
        cover.layerToCharacters = Masks.Characters;
        cover.characterNeedToCrouch = true;
    }

    static void AddNoises(Site site)
    {
        InfoPanel.At(site, new(-3, 0, Row), "Lure and scare", "The decoy draws the nearest enemy to it. The siren makes the guard run.");
        var decoy = site.Box("Decoy", new(-0.5f, 0, Row + 3), new(0.5f, 0.3f, 0.2f), Theme.Good, solid: false)
            .AddComponent<objectSignalForTargetToAI>();
        decoy.rangeToDetectAI = 50;
        decoy.layerDetection = Masks.Characters;
        decoy.sendDetectionSignalRate = 1;
        // The signal goes to a single AI and stops once that one has arrived, so the button has to
        // be pressed again for the next.
        decoy.checkToSendToSingleAI = decoy.disableSignalOnceAIReached = true;
        Figures.Button(site, new(-0.5f, 0, Row), Theme.Good, "Press", "Decoy")
            .Bind(decoy, static (decoy, _) => decoy.activateSignalWithRate());

        var siren = new SceneObject("Siren", site.Root).AddComponent<customNoiseSystem>();
        siren.Transform.LocalPosition = new(2, 0, Row + 1);
        // The button below asks for this state by its name, so the two strings must stay the same.
        siren.noiseStateInfoList.Add(new()
        {
            Name = "Siren", useNoise = true, useNoiseDetection = true, noiseID = SirenNoise, useNoiseEvent = true,
            noiseRadius = 45, noiseExpandSpeed = 90, noiseDetectionLayer = Masks.Characters,
        });
        // The sound hangs on the noise's own event, so the button needs only one handler, unlike
        // the gong's.
        siren.noiseStateInfoList[0].noiseEvent.Bind(Speaker(siren, pitch: 900), static sound => sound.Play());
        Figures.Button(site, new(2, 0, Row), Theme.Danger, "Press", "Siren").Bind(siren, static (siren, _) => siren.setNoiseState("Siren"));
    }

    /// <summary>
    /// Puts a ringing sound on the owner's object and names the clip after the owner. The caller
    /// decides when it plays.
    /// </summary>
    static AudioSource Speaker(Component owner, float pitch)
    {
        var sound = owner.SceneObject.AddComponent<AudioSource>();
        sound.Clip = ShotSounds.Ring(owner.Name, pitch, seconds: 2.5f);
        sound.MinDistance = 10;
        return sound;
    }

    public static SceneObject NoiseRing()
    {
        var ring = SceneObject.Template("Noise");
        Figures.Show("Ring", ring.Transform, Figures.Ring, new(Color.White.WithAlpha(0.35f), "Transparent"))
            .GetComponent<MeshRenderer>().CastsShadow = false;
        return ring;
    }

    // ---- turning and freezing them

    void AddTricks(Site site)
    {
        InfoPanel.At(site, new(14, 0, Row - 1), "Turn and freeze",
            "The persuader brings the nearest enemy over to your side. The frost holds them all, until it is pressed again. " +
            "[Point And Click] lets you walk by clicking on the ground.", reach: 2);
        Figures.Button(site, new(12.6f, 0, Row), TurningBolt.Color, "Fire", "Persuader")
            .Bind(this, static (ground, user) => ground.Persuade(user));
        // Sits on top of the mast, which is 2.6 high. Bolts start here, and Persuade measures from
        // here who is nearest.
        Muzzle = site.Box("Persuader", new(12.6f, 2.6f, Row - 0.6f), new(0.4f), TurningBolt.Color, solid: false).Transform;
        site.Box("Mast", new(12.6f, 0, Row - 0.6f), new(0.1f, 2.6f, 0.1f), Paint.Steel, solid: false);

        var frost = SceneObject.AddComponent<slowDownAllAIOnSceneSystem>();
        frost.slowDownOnlyEnemies = true;
        Figures.Button(site, new(15.2f, 0, Row), Color.Cyan, "Press", "Frost")
            .Bind(frost, static (frost, _) => frost.toggleSlowDownState());
        // Saving writes one number for each living companion whose name is in Enemies.All, because
        // only those kinds can be spawned again. Two of the same kind give the same number twice,
        // and loading brings back both.
        Memory.Keep(this, "Turned Enemies", static _ => Turned.Select(static mind => (float)SavedNumbers.Of(mind.Name)),
            static (ground, kinds) => ground.ComeAlongAgain(kinds));
    }

    /// <summary>Those who have come over to the hero and go with him.</summary>
    static IEnumerable<findObjectivesSystem> Turned => SceneObject.FindComponents<findObjectivesSystem>().Where(static mind =>
        mind.partnerFound && mind.partner && mind.partner.Tag == Tags.Player && !mind.GetComponent<health>().dead &&
        Array.Exists(Enemies.All, kind => kind.Name == mind.Name));

    /// <summary>
    /// An empty list brings nobody, and a number that matches no kind is passed over without a
    /// word. Only the kind comes back, not the place or state he was in.
    /// </summary>
    void ComeAlongAgain(float[] kinds)
    {
        var hero = ZLM_Utils.findMainPlayerOnScene();
        foreach (var (i, number) in kinds.Index())
            if (Array.Find(Enemies.All, kind => SavedNumbers.Of(kind.Name) == number) is { } kind)
            {
                // They line up 2.5 behind the hero, one step apart: the first three at -1, 0 and 1
                // to the side, a fourth at 2. Each place is then moved to firm ground.
                var enemy = kind.Spawn(SafetyNet.FirmGroundNear(hero.Transform.TransformPoint(new(i - 1, 0, -2.5f))));
                // He changes sides 0.1 second after he has appeared, so nothing may count on him
                // as a companion when this method returns.
                CallLater(0.1f, () => TurningBolt.Turn(enemy, hero));
            }
    }

    void Persuade(SceneObject user)
    {
        // The search covers the whole scene, not just the enemies called here. Distance counts
        // from the muzzle and not from whoever pressed the button.
        var nearest = SceneObject.FindComponents<findObjectivesSystem>()
            .Where(static senses => senses.SceneObject.Tag == Tags.Enemy && !senses.AIDead)
            .MinBy(senses => Vector3.Distance(senses.Transform.Position, Muzzle.Position));
        // With no living enemy about, MinBy gives null and the press does nothing.
        if (nearest) TurningBolt.Launch(Muzzle.Position, user, nearest.SceneObject);
    }
}
