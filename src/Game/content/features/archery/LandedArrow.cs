namespace Game.Content;

/// <summary>An arrow that has hit. It stays for a while, and its archer takes it back by walking up to it.</summary>
public sealed class LandedArrow : Component
{
    const float Reach = 1.5f, SecondsWhole = 90, SecondsSpent = 5;
    /// <summary>So that a shot at the ground is seen to land.</summary>
    const float SecondsUntouched = 0.6f;

    public projectileSystem Shot;
    /// <summary>Its name in the bag; none for one that is used up.</summary>
    public string TakenAs;

    float landedAt, nextLook;
    projectilesOnCharacterBodyManager victim;

    bool CanBeTaken => TakenAs != null;

    public void Land()
    {
        Enabled = true;
        landedAt = Time.Now;
        nextLook = Time.Now + SecondsUntouched;
        victim = GetComponentInParent<projectilesOnCharacterBodyManager>();
        if (Shot.currentProjectileInfo.isExplosive) Shot.destroyProjectile();
    }

    /// <summary>The arrow goes back into its pool, and may fly again.</summary>
    protected override void OnDisable()
    {
        if (!Shot) return;
        LeaveVictim();
        Shot.enableOrDisableSecondaryMeshCollider(false);
        Enabled = false;
    }

    /// <summary>Takes the arrow off its victim's list. Otherwise he would remove it later, wherever it is by then.</summary>
    void LeaveVictim()
    {
        if (victim) victim.projectilesGameObjectList.Remove(SceneObject);
        victim = null;
    }

    protected override void OnFrame()
    {
        if (!Shot || Time.Now < nextLook) return;
        nextLook = Time.Now + 0.1f;
        if (!Transform.Parent) LeaveVictim();
        if (Time.Now > landedAt + (CanBeTaken ? SecondsWhole : SecondsSpent) || CanBeTaken && GoesBack()) Shot.destroyProjectile();
    }

    bool GoesBack()
    {
        var archer = Shot.currentProjectileInfo.owner;
        if (!archer || Vector3.Distance(archer.Transform.TransformPoint(Vector3.Up), Transform.Position) > Reach) return false;
        // nobody who is alive holds still to have an arrow pulled out
        if (victim && !applyDamage.checkIfDead(victim.SceneObject)) return false;

        var bag = archer.GetComponent<playerComponentsManager>().mainInventoryManager;
        if (!bag.checkIfObjectCanBeStored(Catalog.All[TakenAs].inventoryGameObject, 1)) return false;
        bag.mainAudioSource.PlayOneShot(Pickups.Chime);
        return applyDamage.giveInventoryObjectToCharacter(archer, TakenAs, 1, Transform, forceAmount: 0, maxRadiusToInstantiate: 0,
            ForceMode.Impulse, forceRadius: 0, spawnAllInventoryObjects: false);
    }
}
