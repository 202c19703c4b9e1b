namespace Zelmar;

/// <summary>A burning beam along the line of sight, paid from the magazine. One that a laser device has handed over can bounce.</summary>
public class weaponLaser : laser
{
    const float reachIntoNothing = 1000;
    const string tint = "_TintColor";

    public bool weaponLaserEnabled, reloading;
    public float laserDamage = 0.3f;
    public LayerMask layer;
    public laserDevice.laserType lasertype;
    public int reflactionLimit = 10;
    public float useEnergyRate;
    public int amountEnergyUsed;
    /// <summary>After its first moments it hurts only every so often, and no longer in each frame.</summary>
    public bool useMinTimeToUseLaserDamageRate;
    public float minTimeToUseLaserDamageRate, laserDamageRate;
    public AudioClip laserEffect;
    public AudioElement laserEffectAudioElement = new();
    public float playSoundRate;
    public AudioSource mainAudioSource;
    public SceneObject hitSmoke, hitSparks, laserLight;
    public playerWeaponSystem weaponManager;
    public SceneObject currentLaser;

    Vector3 laserHitPosition;
    Color color;
    float lastTimeLaserActive, lastTimeLaserDamage, lastTimeUsed, lastTimeSoundPlayed;

    SceneObject player => weaponManager.playerControllerGameObject;

    protected override void OnStart() => laserEffectAudioElement.takeOver(laserEffect, mainAudioSource);

    protected override void OnLateFrame()
    {
        if (reloading) reloading = !weaponManager.isRecharged();
        if (!weaponLaserEnabled || Time.Delta == 0) return;
        if (!weaponManager.drain(amountEnergyUsed, useEnergyRate, ref lastTimeUsed))
        {
            disableWeaponLaser();
            reloading = true;
            return;
        }
        if (Time.Now > lastTimeSoundPlayed + playSoundRate) playWeaponSoundEffect();
        animateLaser();
        trace(legs: lasertype == laserDevice.laserType.refraction ? Math.Max(1, reflactionLimit + 1) : 1);
    }

    void trace(int legs)
    {
        var (ray, points) = (weaponManager.mainCameraTransform.sightLine(), lRenderer.Points);
        points.Clear();
        points.Add(Transform.Position);
        for (var leg = 1; leg <= legs; leg++)
        {
            if (!weaponAids.castPast(player, ray, layer, out var hit))
            {
                if (leg == 1) points.Add(ray.At(laserDistance = reachIntoNothing));
                showHit(false);
                return;
            }
            points.Add(hit.Point);
            laserDistance = hit.Distance;
            damageTarget(hit.Collider.SceneObject, ray.Direction, hit.Point);
            ray = new(hit.Point, Vector3.Reflect(ray.Direction, hit.Normal));
            if (leg < legs) continue;

            showHit(true);
            if (hitSmoke) hitSmoke.Transform.SetPositionAndRotation(hit.Point + hit.Normal * 0.02f, Quaternion.Identity);
            if (hitSparks) hitSparks.Transform.SetPositionAndRotation(hit.Point, Maths.LookRotation(hit.Normal));
            connectLasers(hit.Collider.SceneObject);
        }
    }

    void showHit(bool state)
    {
        hitSmoke.showIfThere(state);
        hitSparks.showIfThere(state);
    }

    public void damageTarget(SceneObject target, Vector3 direction, Vector3 point)
    {
        if (useMinTimeToUseLaserDamageRate && Time.Now > lastTimeLaserActive + minTimeToUseLaserDamageRate)
        {
            if (Time.Now <= lastTimeLaserDamage + laserDamageRate) return;
            lastTimeLaserDamage = Time.Now;
        }
        var settings = weaponManager.weaponSettings;
        applyDamage.checkHealth(SceneObject, target, laserDamage, direction, point, player, damageConstant: true,
            searchClosestWeakSpot: true, settings.ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, settings.damageTypeID);
    }

    public void enableWeaponLaser() => setWeaponLaserState(true);
    public void disableWeaponLaser() => setWeaponLaserState(false);

    public void setWeaponLaserState(bool state)
    {
        if (reloading) return;
        if (state && !weaponLaserEnabled) lastTimeLaserActive = Time.Now;
        laserLight.showIfThere(weaponLaserEnabled = state);
        if (state) return;
        if (lRenderer) lRenderer.PointCount = 0;
        showHit(false);
    }

    public void playWeaponSoundEffect()
    {
        lastTimeSoundPlayed = Time.Now;
        AudioPlayer.PlayOneShot(laserEffectAudioElement, SceneObject, 1);
    }

    // ---- puzzles

    public void setLaserInfo(laserDevice.laserType type, SceneObject device, Vector3 position)
    {
        (lasertype, currentLaser, laserHitPosition) = (type, device, position);
        setColor();
    }

    public void removeLaserInfo() => currentLaser = null;

    public void setColor()
    {
        color = currentLaser.GetComponent<Renderer>().Material.GetColor(tint);
        mainRenderer.Material.SetColor(tint, color);
    }

    public void connectLasers(SceneObject target) => laserPlayer.handOver(SceneObject, ref currentLaser, color, laserHitPosition, target);
}
