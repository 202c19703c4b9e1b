using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>The powers that move things, or work them from afar.</summary>
public static class ObjectPowers
{
    public const string FarHandName = "Far Hand";

    public static Power Shove(Character caster)
    {
        var shove = Add<pushObjectsPower>(caster, Masks.Characters | Masks.LooseThings | Masks.Vehicles);
        shove.playerGameObject = caster.Body;
        shove.ignoreTagList = [Tags.Player, Tags.Friend];
        shove.checkIfObjectInFrontOfPlayer = true;
        shove.pushObjectsCenter = new Placement(0, 1, 4).Mark("Shove Middle", caster.Body.Transform);
        // from behind and below, so that things fly up and apart
        shove.centerPosition = new Placement(0, -2, -2).Mark("Shove Origin", caster.Body.Transform);
        shove.pushObjectsFromCenterPosition = shove.applyDamageOnFoundObjects = true;
        shove.forceToApply = 13;
        shove.forceMode = ForceMode.Impulse;
        shove.applyForceToVehiclesMultiplier = 0.4f;
        shove.damageToApply = 12;
        shove.messageNameToSend = nameof(ragdollActivator.pushFullCharacter);
        shove.messageForce = 5;

        var pale = Color.Hex(0xCFE6FF);
        var icon = Draw(Line(-0.65f, 0.3f, -0.52f, 0, -0.65f, -0.3f), Line(-0.2f, 0.58f, 0, 0.2f, 0, -0.2f, -0.2f, -0.58f),
            Line(0.25f, 0.85f, 0.6f, 0.3f, 0.6f, -0.3f, 0.25f, -0.85f));
        var power = Power.Named("Shove", icon, pale, cost: 25, secondsBetween: 0.4f, PowerSounds.Shove,
            "Throws back all that is before you.");
        power.shootParticles = PowerEffects.Gust(pale);
        return power.Calling(shove, static shove => shove.activatePower());
    }

    public static Power Tether(Character caster)
    {
        var pink = Color.Hex(0xFF6FB1);
        var tether = Add<joinObjectsPower>(caster, Masks.Targets);
        tether.playerGameObject = caster.Body;
        tether.impactParticles = PowerEffects.Stream(pink);
        tether.joinObjectsForce = 30;
        tether.extraForceOnVehicles = 0.5f;

        var icon = Draw(Ring(-0.58f, -0.58f, 0.28f), Ring(0.58f, 0.58f, 0.28f), Line(-0.38f, -0.38f, 0.38f, 0.38f));
        var power = Power.Named("Tether", icon, pink, cost: 10, secondsBetween: 0.15f, PowerSounds.Spark,
            "Touch one thing, then another: they fly together.");
        power.useSecondaryAction = true;
        power.secondaryAction.Bind(tether, static tether => tether.removeObjectsjoin());
        return power.Calling(tether, static tether => tether.activatePower());
    }

    public static Power Swap(Character caster)
    {
        var swap = Add<Exchange>(caster, Masks.Targets);
        swap.groundLayer = Masks.Ground;
        swap.gravityManager = caster.Hub.mainGravitySystem;
        swap.playerTransform = caster.Body.Transform;
        swap.playerCameraTransform = caster.View.playerCameraTransform;

        var teal = Color.Hex(0x38D9D0);
        var icon = Draw(Line(-0.8f, 0.4f, 0.8f, 0.4f), Line(0.45f, 0.75f, 0.8f, 0.4f, 0.45f, 0.05f),
            Line(0.8f, -0.4f, -0.8f, -0.4f), Line(-0.45f, -0.75f, -0.8f, -0.4f, -0.45f, -0.05f));
        var power = Power.Named("Swap", icon, teal, cost: 20, secondsBetween: 0.3f, PowerSounds.Spark,
            "Trade places with an enemy or a loose thing.").Calling(swap, static swap => swap.activatePower());
        Sparks.On(power.downButtonAction, caster, teal, Tricks.Shimmer);
        return power;
    }

    public static Power FarHand(Character caster)
    {
        var hand = Add<FarReach>(caster, Masks.Scenery | 1 << GameLayers.Devices);
        hand.powerEnabled = true;
        hand.tagToCheck = [Tags.Device];
        hand.usingDevicesManager = caster.Hub.mainUsingDevicesSystem;
        hand.playerCollider = caster.Controller.mainCollider;

        var icon = Draw(Line(-0.85f, -0.85f, 0.2f, 0.2f), Ring(0.45f, 0.45f, 0.12f), Ring(0.45f, 0.45f, 0.42f));
        return Power.Named(FarHandName, icon, Color.Hex(0xB5E655), cost: 5, secondsBetween: 0.2f, PowerSounds.Spark,
            "Presses buttons and takes things from afar.").Calling(hand, static hand =>
        {
            hand.powersManager.createShootParticles();
            hand.activatePower();
        });
    }

    static T Add<T>(Character caster, LayerMask layers) where T : aimedPower, new()
    {
        var power = caster.Add<T>();
        power.layer = layers;
        power.mainCameraTransform = caster.View.mainCameraTransform;
        power.powersManager = caster.Hub.mainOtherPowers;
        return power;
    }

    sealed class Exchange : changeObjectsPositionPower
    {
        /// <summary>Lifts and doors have bodies too, but belong where they are.</summary>
        protected override bool isLoose(Body body) => !body.IsKinematic;
    }

    sealed class FarReach : useDevicesAtDistancePower
    {
        protected override bool isSwitch(SceneObject device) => base.isSwitch(device) || device.GetComponent<Usable>();
    }
}
