namespace Zelmar;

/// <summary>What a firearm in the hand and a gun on a vehicle have in common.</summary>
public abstract class gunSettings : shotSettings
{
    /// <summary>What everybody looks the weapon up by.</summary>
    public string Name;
    /// <summary>Its slot, from 1.</summary>
    public int numberKey;

    // ---- shots that a ray decides

    public bool useRaycastShootDelay;
    public float raycastShootDelay;
    public bool getDelayWithDistance;
    public float delayWithDistanceSpeed;
    public float maxDelayWithDistance;
    public bool useFakeProjectileTrails;
    /// <summary>Along the barrel, wherever the camera looks.</summary>
    public bool fireWeaponForward;

    // ---- magazine and reserve

    /// <summary>What the magazine takes; 0 for as much as it starts with.</summary>
    public int ammoPerClip;
    public bool removePreviousAmmoOnClip;
    public bool infiniteAmmo;
    /// <summary>The reserve.</summary>
    public int remainAmmo;
    /// <summary>What is in the magazine now.</summary>
    public int clipSize;
    public bool startWithEmptyClip;
    public bool useAmmoLimit;
    public int ammoLimit;
    /// <summary>The reserve with what pickups have promised.</summary>
    public int auxRemainAmmo;
    public bool autoReloadWhenClipEmpty = true;

    // ---- what leaves the barrel

    public bool shootAProjectile;
    /// <summary>Pellets from each muzzle.</summary>
    public int projectilesPerShoot;
    public List<Transform> projectilePosition = new();
    /// <summary>The name of the fire clip.</summary>
    public string animation;

    // ---- shells

    public SceneObject shell;
    /// <summary>Shells leave along the right axis of each.</summary>
    public List<Transform> shellPosition = new();
    public float shellEjectionForce = 100;
    public List<AudioClip> shellDropSoundList = new();
    public List<AudioElement> shellDropAudioElements = new();
    public bool removeDroppedShellsAfterTime = true;
    public int maxAmountOfShellsBeforeRemoveThem = 15;

    // ---- sounds, and what it cuts

    public AudioClip reloadSoundEffect;
    public AudioElement reloadAudioElement = new();
    public bool showSliceGizmo;
    public bool activateRigidbodiesOnNewObjects = true;
    public bool useGeneralProbabilitySliceObjects;
    public float generalProbabilitySliceObjects;

    /// <summary>Hands each clip that was given to the element that plays it.</summary>
    public virtual void InitializeAudioElements()
    {
        reloadAudioElement.takeOver(reloadSoundEffect, null);
        shootAudioElement.takeOver(shootSoundEffect, null);
        impactAudioElement.takeOver(impactSoundEffect, null);
        foreach (var clip in shellDropSoundList) shellDropAudioElements.Add(new() { clip = clip });
    }

    public override void describeShot(projectileInfo shot)
    {
        base.describeShot(shot);
        shot.useRaycastShootDelay = useRaycastShootDelay;
        shot.raycastShootDelay = raycastShootDelay;
        shot.getDelayWithDistance = getDelayWithDistance;
        shot.delayWithDistanceSpeed = delayWithDistanceSpeed;
        shot.maxDelayWithDistance = maxDelayWithDistance;
        shot.useFakeProjectileTrails = useFakeProjectileTrails;
        shot.showSliceGizmo = showSliceGizmo;
        shot.activateRigidbodiesOnNewObjects = activateRigidbodiesOnNewObjects;
        shot.useGeneralProbabilitySliceObjects = useGeneralProbabilitySliceObjects;
        shot.generalProbabilitySliceObjects = generalProbabilitySliceObjects;
    }
}
