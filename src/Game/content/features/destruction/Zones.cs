namespace Game.Content;

/// <summary>Round patches of ground that do something to whoever steps on them.</summary>
public static class Zones
{
    const float Height = 2.2f;

    static readonly Color Ember = Color.Hex(0x7FD8FF);

    /// <summary>Whoever comes out of the fire burns on for two seconds.</summary>
    public static applyDamageOnArea Fire(Site site, Vector3 foot, float radius)
    {
        var fire = Patch<applyDamageOnArea>(site, "Fire", foot, radius, Color.Hex(0x2B2320));
        fire.useEffectRate = true;
        fire.effectRate = 0.3f;
        fire.effectAmount = 5;
        fire.applyEffectOnExit = fire.damageObjectOverTimeOnExit = true;
        fire.damageOverTimeOnExitAmount = 2;
        fire.damageOverTimeOnExitRate = 0.5f;
        fire.damageOverTimeOnExitDuration = 2;
        Rising(fire, radius, Color.Hex(0xFFD257), Color.Hex(0xE8401A, 0), rate: 70, size: 0.7f, speed: 1.6f, seconds: 0.8f);
        return fire;
    }

    public static applyHealOnArea Healing(Site site, Vector3 foot, float radius)
    {
        var spring = Patch<applyHealOnArea>(site, "Healing", foot, radius, Theme.Good);
        spring.useEffectRate = true;
        spring.effectRate = 0.3f;
        spring.effectAmount = 8;
        spring.layerToAffect = Masks.Characters;
        Rising(spring, radius, Theme.Good, Color.White.WithAlpha(0), rate: 22, size: 0.16f, speed: 1, seconds: 1.8f);
        return spring;
    }

    /// <summary>Makes one visitor whole at a stroke, after he has stood in it for a second.</summary>
    public static damageOrHealTrigger FirstAid(Site site, Vector3 foot)
    {
        site.Decor(new MeshBuilder().In(Color.White).Block(Vector3.Zero, new(1.6f, 0.04f, 1.6f)).In(Theme.Good)
            .Block(Vector3.Zero, new(1.2f, 0.05f, 0.4f)).Block(Vector3.Zero, new(0.4f, 0.051f, 1.2f)).Build("First Aid Floor"), foot);
        var station = Site.Space("First Aid", site.Root, Vector3.Up * Height / 2, new(1.2f, Height, 1.2f))
            .AddComponent<damageOrHealTrigger>();
        station.useWithPlayer = station.addAmountEnabled = station.canHeal = station.applyValueAtOnce = true;
        station.Transform.LocalPosition = foot;
        station.healRate = 1;
        return station;
    }

    /// <summary>For loose things and enemies; the hero is safe.</summary>
    public static applyDissolveOnArea Dissolving(Site site, Vector3 foot, float radius)
    {
        var field = Patch<applyDissolveOnArea>(site, "Dissolving Field", foot, radius, Color.Hex(0x3D74C8));
        field.layerToAffect = Masks.LooseThings;
        field.tagToAffectList = [Tags.Enemy];
        field.shaderToApply = Shader.Find("Dissolve");
        field.dissolveColor = Ember;
        field.dissolveColorAlpha = 1;
        field.timeToDestroyObject = 1.25f;
        field.dissolveSpeed = 0.8f;
        Rising(field, radius, Ember, Ember.WithAlpha(0), rate: 30, size: 0.12f, speed: 2.2f, seconds: 1);
        return field;
    }

    /// <summary>Some seconds after its death this character burns away.</summary>
    public static void DissolveWhenDead(Character character, float seconds)
    {
        var end = character.AddBelow<dissolveObject>("Dissolve");
        end.shaderToApply = Shader.Find("Dissolve");
        end.dissolveColor = Ember;
        end.dissolveColorAlpha = 1;
        end.timeToDestroyObject = 1.7f;
        end.dissolveSpeed = 0.6f;
        end.objectToDissolve = character.Body;
        // named here, since a ragdoll no longer hangs below its character
        end.useGameObjectList = true;
        end.gameObjectList = [character.Hub.mainRagdollActivator.characterBody];
        character.Health.useExtraDeadFunctions = true;
        character.Health.delayInExtraDeadFunctions = seconds;
        character.Health.extraDeadFunctionCall.Bind(end, static end => end.activateDissolve(end.objectToDissolve));
    }

    static T Patch<T>(Site site, string name, Vector3 foot, float radius, Color color) where T : applyEffectOnArea, new()
    {
        var floor = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, radius + 0.15f, 0.03f, sides: 24)
            .In(color).Disc(Vector3.Up * 0.04f, radius, sides: 24);
        site.Decor(floor.Build(name + " Floor"), foot);

        var space = Site.Space(name, site.Root, Vector3.Up * Height / 2, new(radius * 1.5f, Height, radius * 1.5f));
        space.Transform.LocalPosition = foot;
        var area = space.AddComponent<T>();
        area.mainCollider = space.GetComponent<Collider>();
        area.layerToAffect = Masks.Characters | Masks.LooseThings;
        area.activateAreaEffectAtStart = true;
        return area;
    }

    static void Rising(Component area, float radius, Color from, Color to, float rate, float size, float speed, float seconds)
    {
        var motes = ShotEffects.Puff(area.SceneObject, "Spot", count: 0, seconds, speed, spread: 8, from, to);
        motes.Transform.LocalRotation = Quaternion.Euler(-90, 0, 0);
        motes.Loop = true;
        motes.Rate = rate;
        motes.Radius = radius * 0.75f;
        motes.StartSize = size;
        motes.EndSize = size * 0.5f;
    }
}
