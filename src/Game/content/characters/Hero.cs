namespace Game.Content;

/// <summary>The one who is played.</summary>
public static class Hero
{
    static SceneObject made;

    public static SceneObject Template => made ? made : made = Make();

    static SceneObject Make()
    {
        var hero = Character.Player("Hero", Looks.Hero);

        // a hero needs no doctor, only a moment of quiet
        hero.Health.regenerateHealth = hero.Health.constantRegenerate = true;
        hero.Health.regenerateTime = 5;
        hero.Health.regenerateSpeed = 12;
        return hero.Root;
    }
}
