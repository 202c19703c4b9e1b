namespace Game.Content;

/// <summary>On the weapon of a fallen enemy: it goes when his other loot does, unless somebody has taken it up by then.</summary>
sealed class Abandoned : Component
{
    float gone;

    protected override void OnCreate() => gone = Time.Now + Pickups.SecondsOnTheGround;

    protected override void OnFrame()
    {
        if (GetComponent<grabPhysicalObjectMeleeAttackSystem>().isWeaponCarriedByCharacter()) SceneObject.Destroy(this);
        else if (Time.Now > gone) SceneObject.Destroy(SceneObject);
    }
}
