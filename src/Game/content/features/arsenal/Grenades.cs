/*
 * Lets a character throw grenades, and sets up the shot that the carbine's launcher uses too.
 * AddTo hangs a weapon called Throwing Arm on the player and joins it to a throwGrenadeSystem: the
 * start event shows the arc, and the confirm event hides it and fires the arm. Connect comes after
 * AddTo, since it looks up both parts to give them the managers of the player's Hub. Enter makes
 * the item for the bag.
 */
namespace Game.Content;

/// <summary>Thrown from the bag: while the button is held the arc shows, and at its release the grenade flies.</summary>
static class Grenades
{
    public const string Name = "Grenade";

    static readonly Mesh shape = new MeshBuilder().In(Color.Hex(0x66773F)).Ball(Vector3.Zero, new(0.05f, 0.065f, 0.05f))
        .In(Paint.Steel).Pillar(new(0, 0.055f, 0), 0.018f, 0.03f).Build(Name);
    static readonly Mesh spot = new MeshBuilder().In(Theme.Accent).Disc(Vector3.Zero, 0.3f, sides: 16).Build("Landing Spot");
    /// <summary>
    /// One template for both the arm and the launcher, so a change to it shows in both.
    /// </summary>
    static readonly SceneObject flying = Projectiles.Flying(Name, shape, radius: 0.07f).SceneObject;

    public static void Enter(Catalog catalog)
    {
        var model = SceneObject.Template(Name);
        Figures.Show(Name, model.Transform, shape, Paint.Material(Color.White));
        catalog.Add(Catalog.Ammunition, Name, "It goes off where it lands.", model).weight = 0.3f;
    }

    public static void AddTo(Character player)
    {
        var arm = player.AddBelow<simpleWeaponSystem>("Throwing Arm");
        arm.Transform.LocalPosition = new(0.3f, 1.6f, 0.2f);
        Load(arm);
        // The arm keeps no count of its own: the bag does, losing one grenade by name at each shot
        // through the event bound below.
        arm.weaponSettings.infiniteAmmo = true;
        var arc = AddArc(player, arm.Transform);

        var button = player.Add<throwGrenadeSystem>();
        button.eventOnStartThrowGrenade.Bind(arc, static arc => arc.changeParableState(true));
        button.eventOnConfirmThrowGrenade.Bind(arc, static arc => arc.changeParableState(false));
        button.eventOnConfirmThrowGrenade.Bind(arm, static arm => arm.shootWeaponExternally());
        arm.sendProjectileEventOnFire = true;
        arm.projectileEventOnFire.Bind(button, static (button, _) =>
            button.mainInventoryManager.removeObjectAmountFromInventoryByName(Name, 1));

        player.Ability("Throw Grenade", Glyphs.Draw(Glyphs.Ring(0, -0.15f, 0.5f), Glyphs.Line(0, 0.35f, 0.4f, 0.75f)),
            "Hold to see the arc, let go to throw.").OnHold(button, static (button, held) =>
        {
            if (held) button.inputStartThrowGrenade();
            else button.inputConfirmThrowGrenade();
        });
    }

    public static void Connect(Character player)
    {
        var button = player.Get<throwGrenadeSystem>();
        button.mainInventoryManager = player.Hub.mainInventoryManager;
        // The name has to match the one given in AddTo, or the arm isn't found.
        player.Body.Transform.FindChild("Throwing Arm").GetComponent<simpleWeaponSystem>()
            .mainPlayerWeaponsManager = player.Hub.mainPlayerWeaponsManager;
    }

    /// <summary>
    /// Serves the arm and the launcher alike, so what differs between them is set by the caller
    /// afterwards, as AddTo does with infiniteAmmo.
    /// </summary>
    public static void Load(lightWeaponSystem thrower)
    {
        var settings = thrower.settings;
        (thrower.weaponProjectile, thrower.layer) = (flying, Masks.Targets);
        if (thrower is simpleWeaponSystem arm) arm.targetToDamageLayer = Masks.Targets;
        (settings.projectilePosition, settings.projectilesPerShoot, settings.clipSize) = ([thrower.Transform], 1, 1);
        GunRecipes.Flies(settings, damage: 5, speed: 20);
        GunRecipes.Explosive(settings, damage: 80, radius: 4);
        settings.launchProjectile = settings.useParableSpeed = settings.useMaxDistanceWhenNoSurfaceFound = true;
        (settings.maxDistanceWhenNoSurfaceFound, settings.fireRate) = (30, 0.5f);
    }

    /// <summary>
    /// The layer mask and the limit of 30 repeat those in Load. Change them together, or the arc
    /// would end somewhere other than where the grenade goes.
    /// </summary>
    static launchTrayectory AddArc(Character player, Transform hand)
    {
        var arc = new SceneObject("Arc", hand).AddComponent<launchTrayectory>();
        (arc.character, arc.mainCameraTransform, arc.shootPosition) = (player.Body, player.View.mainCameraTransform, hand);
        (arc.layer, arc.width, arc.numberOfPoints) = (Masks.Targets, 0.04f, 24);
        (arc.useMaxDistanceWhenNoSurfaceFound, arc.maxDistanceWhenNoSurfaceFound) = (true, 30);
        arc.lineRenderer = SpecialGuns.Line(arc.SceneObject, Theme.Accent, arc.width);
        (arc.showTargetPositionIcon, arc.targetPositionIcon) = (true, new("Landing Spot", arc.Transform));
        Figures.Show("Disc", arc.targetPositionIcon.Transform, spot, Paint.Material(Color.White, "Unlit"));
        return arc;
    }
}
