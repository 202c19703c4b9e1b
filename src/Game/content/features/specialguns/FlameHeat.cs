namespace Game.Content;

/// <summary>Burns what the flames touch, at the same pace however many of them touch it.</summary>
sealed class FlameHeat : Component
{
    const float Damage = 7, SecondsBetweenBurns = 0.12f;

    public playerWeaponSystem Gun;
    /// <summary>Where they touch the thing that is told next.</summary>
    public Vector3 Point;

    readonly List<SceneObject> burnt = [];
    float nextRound;

    public void Burn(SceneObject thing)
    {
        if (Time.Now >= nextRound)
        {
            nextRound = Time.Now + SecondsBetweenBurns;
            burnt.Clear();
        }

        var (owner, whole) = (Gun.playerControllerGameObject, applyDamage.getCharacterOrVehicle(thing));
        if (!whole) whole = thing;
        if (whole == owner || burnt.Contains(whole)) return;
        burnt.Add(whole);
        applyDamage.Hurt(thing, Damage, owner, from: SceneObject, at: Point);
    }
}
