namespace Game.Content;

/// <summary>The game's named shakes, and ways to set one off.</summary>
public static class CameraShakes
{
    /// <summary>An explosion; a hard landing or a heavy blow; an earthquake of a second and a half.</summary>
    public const string Blast = "Blast", Thump = "Thump", Rumble = "Rumble";

    public static List<externalShakeInfoListElement> All() =>
    [
        Shake(Blast, degrees: 3, speed: 50, seconds: 0.6f),
        Shake(Thump, degrees: 1.4f, speed: 45, seconds: 0.22f),
        Shake(Rumble, degrees: 0.7f, speed: 38, seconds: 1.5f),
    ];

    /// <summary>For any character: one that nobody plays feels nothing.</summary>
    public static void Play(playerComponentsManager character, string shake, float strength = 1)
    {
        if (character.mainHeadBob) character.mainHeadBob.setExternalShakeStateByName(shake, strength);
    }

    /// <summary>Each time this effect appears the hero feels it, the less the farther off he is.</summary>
    public static void AddTo(SceneObject effect, string shake, float reach)
    {
        var source = effect.AddComponent<ShakesOnArrival>().Source = effect.AddComponent<externalCameraShakeSystem>();
        source.externalShakeName = shake;
        source.minDistanceToShake = reach;
        // not searched for: who has just been thrown over has no capsule to be found by
        source.shakeUsingDistance = source.setPlayerManually = true;
    }

    static externalShakeInfoListElement Shake(string name, float degrees, float speed, float seconds)
    {
        var waves = new Vector3(1, 0.77f, 0.61f) * speed;
        return new()
        {
            name = name, sameValueBothViews = true, useDamageShakeInThirdPerson = true,
            thirdPersonDamageShake = new()
            {
                shakeRotation = new Vector3(1, 0.6f, 0.8f) * degrees, shakeRotationSpeed = waves, shakeRotationSmooth = 24,
                shakePosition = new(degrees * 0.012f), shakePositionSpeed = waves, shakePositionSmooth = 24,
                shakeDuration = seconds, decreaseShakeInTime = true, decreaseShakeSpeed = 1 / seconds,
            },
        };
    }

    sealed class ShakesOnArrival : Component
    {
        public externalCameraShakeSystem Source;
        bool due;

        protected override void OnEnable() => due = true;

        /// <summary>Not before: by now whoever made the effect has put it in its place.</summary>
        protected override void OnLateFrame()
        {
            if (!due || !Source) return;
            due = false;
            if (!Source.currentPlayer && ZLM_Utils.findMainPlayerTransformOnScene() is var hero && hero)
                Source.setCurrentPlayer(hero.SceneObject);
            Source.setCameraShake();
        }
    }
}
