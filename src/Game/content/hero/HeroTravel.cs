namespace Game.Hero;

/// <summary>The ways in which the hero travels beside walking.</summary>
public static class HeroTravel
{
    /// <summary>Adds all of them and tells the hub. The hero's body and cameras must be there.</summary>
    public static void AddTo(playerComponentsManager hub)
    {
        HeroDash.AddTo(hub);
        HeroSwimming.AddTo(hub);
        HeroFlight.AddTo(hub);
        HeroJetpack.AddTo(hub);
        HeroGlider.AddTo(hub);
        ThrownFlight.AddTo(hub);
    }

    /// <summary>A mode that may follow any other: whatever the player asks for next happens.</summary>
    internal static T Mode<T>(playerComponentsManager hub, string name) where T : externalControllerBehavior, new()
    {
        var mode = hub.SceneObject.AddComponent<T>();
        mode.behaviorName = name;
        mode.canBeActivatedIfOthersBehaviorsActive = mode.disableAllOthersBehaviorsOnActive = true;
        return mode;
    }

    /// <summary>Forces alone would drive the body ever faster; what it moves through slows it down, from one event to the other.</summary>
    internal static void Thicken(playerController hero, EventList start, EventList end, float drag)
    {
        start.Bind(hero.mainRigidbody, drag, static (body, drag) => body.Drag = drag);
        end.Bind(hero.mainRigidbody, static body => body.Drag = 0);
    }
}
