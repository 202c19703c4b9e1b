using static Engine.Synth;

namespace Game.Content;

/// <summary>Louder than anybody expects: whoever stands before it flinches, friend or thug.</summary>
static class Foghorn
{
    const float Seconds = 1.8f;

    static readonly AudioClip blast = Make("Foghorn", Seconds, static time =>
        (Saw(time * 74) + Saw(time * 111.5f) * 0.7f + Square(time * 148) * 0.3f) * Swell(time, Seconds, 0.08f, 0.5f), 0.7f);

    public static void AddTo(Site place, Vector3 foot)
    {
        var look = new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.12f, 1.3f).Block(new(0, 1.1f, -0.1f), new(0.3f, 0.3f, 0.4f))
            .In(Theme.Danger).At(new(0, 1.35f, 0.05f), Quaternion.Euler(90, 0, 0)).Pillar(Vector3.Zero, 0.08f, 0.5f, 0.14f)
            .Pillar(new(0, 0.5f, 0), 0.14f, 0.3f, 0.34f);
        var horn = place.Put(new(look.Build("Foghorn"), new(0.4f, 1.4f, 0.5f)), foot, yaw: 180);
        horn.GetComponent<MeshRenderer>().IsStatic = false;
        var sound = horn.AddComponent<AudioSource>();
        sound.Clip = blast;
        sound.MinDistance = 25;
        sound.MaxDistance = 200;

        var ears = Site.Space("Before The Horn", horn.Transform, new(0, 1, 3.4f), new(5, 3, 6));
        var shock = ears.AddComponent<activateReactionSystem>();
        shock.mainCollider = ears.GetComponent<Collider>();
        shock.layerToAffect = Masks.Characters;
        shock.areaEffectDuration = Seconds;
        shock.activateReaction = shock.checkToActivateReactionSystemTemporally = true;
        shock.damageToSendOnReaction = 1;
        shock.mainReactionTransform = horn.Transform;
        shock.mainCollider.Enabled = false;
        Usable.AddTo(horn, "Blow", "Foghorn").Used.Bind(sound, static (sound, _) => sound.Play())
            .Bind(shock, static (shock, _) => shock.setEffectActiveStateWithDuration());
        place.Spot("Behind The Foghorn", foot + new Vector3(0, 0, 1.1f), yaw: 180);
    }
}
