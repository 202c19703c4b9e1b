using Game.City;
using Game.Museum;

namespace Game.Content;

/// <summary>At the Dojo: a hut whose door opens only to empty hands. Whoever gets in learns something.</summary>
sealed class Shrine : Component
{
    const float Half = 1.6f, Wall = 0.2f, Height = 2.9f;
    static readonly Vector2 doorway = new(1.5f, 2.3f);

    public doorSystem Door;
    public ZLMFireWeaponsConditionSystem Gun;
    public ZLMMeleeConditionSystem Blade;

    public static void AddTo(Site dojo)
    {
        var site = new Site("Shrine", new(-21.4f, 0, 7.6f), dojo.Root);
        site.Root.LocalEulerAngles = new(0, 90, 0);
        AddHut(site);
        site.Spot("Before The Shrine", new(0, 0, Half + 1.6f), yaw: 180);
        site.Spot("Way To The Shrine", new(0, 0, Half + 5), yaw: 180);

        var shrine = Site.Space("Shrine Space", site.Root, new(0, 1.2f, 1.2f), new(3, 2.4f, 5.8f)).AddComponent<Shrine>();
        shrine.Door = MuseumDoors.Hang(site.Root, "Shrine Door", new(0, 0, Half - Wall / 2), yaw: 0, doorway, Leaves.Sliding);
        shrine.Door.locked = true;
        shrine.Gun = shrine.Ask<ZLMFireWeaponsConditionSystem>();
        shrine.Gun.checkIfCarryinWeapon = true;
        shrine.Blade = shrine.Ask<ZLMMeleeConditionSystem>();
        shrine.Blade.checkIfWeaponOnHand = true;
        AddScroll(site);
    }

    /// <summary>Each of the two says whether he is armed, and says it again when that changes.</summary>
    T Ask<T>() where T : changingConditionInfo, new()
    {
        var condition = SceneObject.AddComponent<T>();
        condition.conditionCheckEnabled = condition.checkConditionOnCoroutine = condition.checkBothConditionsOnCoroutineUpdate = true;
        condition.layermaskToCheck = Masks.Characters;
        condition.eventOnConditionComplete.Bind(this, static shrine => shrine.Refuse());
        condition.eventOnConditionNotComplete.Bind(this, static shrine => shrine.OpenToEmptyHands());
        condition.useEventOnTriggerExit = true;
        condition.eventOnTriggerExit.Bind(this, static shrine => shrine.Door.lockDoor());
        return condition;
    }

    void Refuse()
    {
        Door.lockDoor();
        var hero = Gun.currentPlayer ? Gun.currentPlayer : Blade.currentPlayer;
        if (hero) Messages.Show(hero.GetComponent<playerComponentsManager>(), "This door opens only to empty hands.");
    }

    void OpenToEmptyHands()
    {
        if (Gun.currentConditionNotCompleteChecked && Blade.currentConditionNotCompleteChecked) Door.unlockDoor();
    }

    static void AddHut(Site site)
    {
        site.Box("Shrine Wall", new(0, 0, Wall / 2 - Half), new(Half * 2, Height, Wall), Paint.Cream);
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Shrine Wall", new(side * (Half - Wall / 2), 0, 0), new(Wall, Height, Half * 2), Paint.Cream);
            var width = Half - doorway.X / 2;
            site.Box("Shrine Front", new(side * (Half - width / 2), 0, Half - Wall / 2), new(width, Height, Wall), Paint.Lacquer);
        }
        site.Box("Shrine Front", new(0, doorway.Y, Half - Wall / 2), new(doorway.X, Height - doorway.Y, Wall), Paint.Lacquer);
        var roof = new MeshBuilder().In(Color.Hex(0x46525E)).Block(Vector3.Zero, new(4.6f, 0.3f, 4.6f), new Vector2(0.86f, 0.86f))
            .Block(new(0, 0.3f, 0), new(3.9f, 0.9f, 3.9f), new Vector2(0.1f)).Build("Shrine Roof");
        site.Decor(roof, new(0, Height, 0));
        site.Bulk("Shrine Roof", new(0, Height, 0), new(4, 0.7f, 4));
        site.Box("Altar", new(0, 0, -0.9f), new(1.1f, 0.8f, 0.6f), Paint.Wood);
    }

    // ---- what is in it

    static void AddScroll(Site site)
    {
        var mesh = new MeshBuilder().In(Paint.Cream).Block(new(0, 0, 0), new(0.5f, 0.03f, 0.34f))
            .In(Paint.Lacquer).Block(new(-0.27f, 0, 0), new(0.06f, 0.06f, 0.42f)).Block(new(0.27f, 0, 0), new(0.06f, 0.06f, 0.42f));
        var scroll = Figures.Show("Old Scroll", site.Root, mesh.Build("Scroll"), Paint.Material(Color.White), new(0, 0.82f, -0.9f));
        Memory.KeepTaken(scroll.Transform, "Shrine Scroll");
        var reading = Usable.AddTo(scroll, "Read", "Old scroll");
        reading.Used.Bind(scroll, static (_, hero) => Learn(hero)).Bind(reading, static (reading, hero) =>
        {
            reading.Withdraw(hero);
            reading.Transform.Parent.SceneObject.SetActive(false);
        });
    }

    static void Learn(SceneObject hero)
    {
        var hub = hero.GetComponent<playerComponentsManager>();
        hub.mainPlayerExperienceSystem.getSkillPoints(1);
        Messages.Show(hub, "Strike only when you must. One skill point!");
    }
}
