/*
 * Keeps caught projectiles in projectilesStored until they are sent back with armorOwner as the
 * owner. addProjectile takes one in and can raise an event, whose listeners may start a throw at
 * once. Both throw methods empty the list through takeStored and call returnBullet on each
 * projectile; one aims at a given point, the other just ahead of the player, weighing the
 * direction of each shot. armorActive is only stored and reported here: addProjectile does not
 * read it.
 */
namespace Zelmar;

/// <summary>A blade or a shield that catches shots, keeps them, and throws them back as its owner's.</summary>
public class armorSurfaceSystem : Component
{
    public bool armorActive = true;
    public SceneObject armorOwner;
    public bool throwProjectilesToPreviousOwnerEnabled = true;

    // ---- for a throw that minds its direction
    public bool useMinAngleToReturnProjectileToOwner;
    public float minAngleToReturnProjectileToOwner;
    public bool useNewDamageLayerOnReturnProjectiles;
    public LayerMask newDamageLayerOnReturnProjectiles;
    public bool setUseCustomIgnoreTagsOnReturnProjectilesState;
    public bool useCustomIgnoreTagsOnReturnProjectilesState;
    public List<string> customTagsToIgnoreOnReturnProjectilesList = new();
    public bool useEventOnDeflectProjectilesActivated;
    public EventList eventOnDeflectProjectilesActivated = new();

    public bool returnProjectilesOnContact;
    public EventList eventToReturnProjectilesOnContact = new();

    public BoxCollider mainCollider;

    public List<projectileSystem> projectilesStored = new();
    public bool changeArmorActiveStateCoroutineActive => armorStateCoroutine is { IsRunning: true };

    Routine armorStateCoroutine;

    protected override void OnStart()
    {
        if (!armorOwner) armorOwner = SceneObject;
    }

    public void addProjectile(projectileSystem projectile)
    {
        // A second contact of the same projectile adds nothing and raises no event.
        if (projectilesStored.Contains(projectile)) return;
        projectilesStored.Add(projectile);
        // Raised once the projectile is in the list, so that a listener that throws finds it
        // there.
        if (returnProjectilesOnContact) eventToReturnProjectilesOnContact.Invoke();
    }

    public void throwProjectilesStored(Vector3 point)
    {
        foreach (var projectile in takeStored())
            projectile.returnBullet(point, armorOwner, ignoreProjectileOwner: !throwProjectilesToPreviousOwnerEnabled);
    }

    public void throwProjectilesStoredCheckingDirection(Transform playerTransform, Transform mainCameraTransform)
    {
        if (!thereAreProjectilesStored()) return;
        if (useEventOnDeflectProjectilesActivated) eventOnDeflectProjectilesActivated.Invoke();

        var ahead = playerTransform.Position + playerTransform.Up + playerTransform.Forward;
        foreach (var projectile in takeStored())
        {
            // Measured between the way the player faces and the line from projectile to player: a
            // shot straight ahead gives 180, one right behind gives 0. With a limit of 120 in use,
            // the first ignores its former owner and the second does not.
            var angle = Maths.Angle(playerTransform.Forward, playerTransform.Position - projectile.Transform.Position);
            var ignoreProjectileOwner = useMinAngleToReturnProjectileToOwner && angle > minAngleToReturnProjectileToOwner;

            if (useNewDamageLayerOnReturnProjectiles) projectile.setTargetToDamageLayer(newDamageLayerOnReturnProjectiles);
            if (setUseCustomIgnoreTagsOnReturnProjectilesState)
                projectile.setUseCustomIgnoreTags(useCustomIgnoreTagsOnReturnProjectilesState, customTagsToIgnoreOnReturnProjectilesList);
            projectile.returnBullet(ahead, armorOwner, ignoreProjectileOwner);
        }
    }

    List<projectileSystem> takeStored()
    {
        // A new list without the projectiles destroyed meanwhile, so that the stored one can be
        // cleared, and filled again, while the caller is still going through these.
        var stored = projectilesStored.FindAll(static projectile => projectile);
        projectilesStored.Clear();
        return stored;
    }

    public bool thereAreProjectilesStored() => projectilesStored.Count > 0;
    public bool isArmorEnabled() => armorActive;
    public void setNewArmorOwner(SceneObject newOwner) => armorOwner = newOwner;

    public void setArmorActiveState(bool state)
    {
        // The timer is let go first, so that the value given here is the last one written.
        stopSetArmorSurfaceStateAfterDelayCoroutine();
        armorActive = state;
    }

    public void setEnableArmorSurfaceStateWithDuration(float delay, bool stateBeforeDelay, bool stateAfterDelay)
    {
        stopSetArmorSurfaceStateAfterDelayCoroutine();
        if (!SceneObject.ActiveInHierarchy) return;

        // With a delay of 2, true and false, the armour is on for two seconds and then off.
        armorStateCoroutine = KeepOn(Wait.Seconds(delay), during => armorActive = during ? stateBeforeDelay : stateAfterDelay);
    }

    public void stopSetArmorSurfaceStateAfterDelayCoroutine() => LetGoOf(armorStateCoroutine);

    public void setTriggerScaleValues(Vector3 center, Vector3 size)
    {
        if (!mainCollider) return;
        mainCollider.Centre = center;
        mainCollider.Size = size;
    }
}
