namespace Zelmar;

/// <summary>Steps of a shot that are the same whatever fires it, and depend on the settings alone.</summary>
static class shotSteps
{
    public const float closeSurfaceBackOff = 0.4f;

    const float secondsUnpooledFlashStays = 1;
    const float launchSpeedWithoutTarget = 100;

    public static void raiseAbilityEvent(this weaponInfo settings, bool keyDown)
    {
        if (settings.weaponWithAbility && (keyDown ? settings.useDownButton : settings.useUpButton))
            (keyDown ? settings.downButtonAction : settings.upButtonAction).Invoke();
    }

    public static void raiseDrawEvents(this weaponInfo settings, bool firstPersonView, bool inThirdPerson, bool inFirstPerson)
    {
        if (inThirdPerson || inFirstPerson) raise(settings.useStartDrawAction, settings.startDrawAction);
        else raise(settings.useStopDrawAction, settings.stopDrawAction);

        if (firstPersonView)
        {
            if (inFirstPerson) raise(settings.useStartDrawActionFirstPerson, settings.startDrawActionFirstPerson);
            else raise(settings.useStopDrawActionFirstPerson, settings.stopDrawActionFirstPerson);
        }
        else
        {
            if (inThirdPerson) raise(settings.useStartDrawActionThirdPerson, settings.startDrawActionThirdPerson);
            else raise(settings.useStopDrawActionThirdPerson, settings.stopDrawActionThirdPerson);
        }
    }

    public static void raiseAimEvents(this weaponInfo settings, bool firstPersonView, bool inThirdPerson, bool inFirstPerson)
    {
        if (firstPersonView)
        {
            if (inFirstPerson) raise(settings.useStartAimActionFirstPerson, settings.startAimActionFirstPerson);
            else raise(settings.useStopAimActionFirstPerson, settings.stopAimActionFirstPerson);
        }
        else
        {
            if (inThirdPerson) raise(settings.useStartAimActionThirdPerson, settings.startAimActionThirdPerson);
            else raise(settings.useStopAimActionThirdPerson, settings.stopAimActionThirdPerson);
        }
    }

    static void raise(bool used, EventList happening)
    {
        if (used) happening.Invoke();
    }

    // ---- what is seen and heard

    public static void makeNoise(this weaponInfo settings, SceneObject shooter, string meshManagerName, ref noiseMeshSystem meshManager)
    {
        if (!settings.useNoise) return;

        var place = shooter.Transform.Position;
        if (settings.useNoiseDetection)
            applyDamage.sendNoiseSignal(settings.noiseRadius, place, settings.noiseDetectionLayer, settings.noiseDecibels,
                settings.forceNoiseDetection, settings.showNoiseDetectionGizmo, settings.noiseID);

        if (!settings.useNoiseMesh) return;
        if (!meshManager)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(meshManagerName, typeof(noiseMeshSystem));
            meshManager = SceneObject.FindComponent<noiseMeshSystem>();
        }
        if (meshManager) meshManager.addNoiseMesh(settings.noiseRadius, place + Vector3.Up, settings.noiseExpandSpeed);
    }

    /// <summary>Pooled particles go back by their own timer.</summary>
    public static void flashMuzzles(this weaponInfo settings, playerWeaponsManager manager, bool firstPerson, bool pooled, int poolSize)
    {
        if (!settings.shootParticles) return;
        foreach (var muzzle in settings.projectilePosition)
        {
            var flash = ZLM_PoolingSystem.SpawnOrCreate(settings.shootParticles, muzzle.Position, muzzle.Rotation, pooled, poolSize);
            if (settings.setShootParticlesLayerOnFirstPerson)
            {
                if (firstPerson) manager.setWeaponPartLayer(flash);
                else setLayer(flash.Transform, settings.shootParticles.Layer); // it may last have been lent to the other view
            }
            if (!pooled) SceneObject.Destroy(flash, secondsUnpooledFlashStays);
            flash.Transform.SetParent(muzzle);
        }
    }

    static void setLayer(Transform part, int newLayer)
    {
        part.SceneObject.Layer = newLayer;
        for (var i = 0; i < part.ChildCount; i++) setLayer(part.GetChild(i), newLayer);
    }

    /// <summary>Shows or hides the arc that a launch would take.</summary>
    public static void showArc(this weaponInfo settings, launchTrayectory arc, bool usingThirdPerson, bool usingFirstPerson)
    {
        if (!arc) return;
        var shown = settings.launchProjectile &&
            (usingThirdPerson && settings.activateLaunchParableThirdPerson ||
                usingFirstPerson && settings.activateLaunchParableFirstPerson);
        arc.changeParableState(shown);
        if (shown && settings.projectilePosition.Count > 0) arc.shootPosition = settings.projectilePosition[0];
    }

    /// <summary>The kinds of impact to choose from, and an empty one at the end.</summary>
    public static string[] listImpacts(string managerName, ref decalManager manager)
    {
        if (!manager)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(managerName, typeof(decalManager));
            manager = SceneObject.FindComponent<decalManager>();
        }
        return manager ? [.. manager.impactListInfo.Select(static impact => impact.name), null] : null;
    }

    // ---- what flies

    /// <summary>Whether the first muzzle meets something else than the camera sees.</summary>
    public static bool muzzleCrossesSurface(this weaponInfo settings, Ray aim, float reach, LayerMask layers) =>
        settings.checkCrossingSurfacesOnCameraDirection && settings.projectilePosition.Count > 0 &&
        Physics.Raycast(aim.Origin, aim.Direction, out var hitCamera, reach, layers) &&
        Physics.Raycast(settings.projectilePosition[0].Position, aim.Direction, out var hitWeapon, reach, layers) &&
        hitCamera.Collider != hitWeapon.Collider;

    /// <summary>A long barrel may reach beyond what is aimed at, and must not shoot back at its owner.</summary>
    public static void sendTo(Transform projectile, Vector3 point, Ray aim)
    {
        if (Vector3.Dot(point - projectile.Position, aim.Direction) > 0) projectile.LookAt(point);
        else projectile.Position = point - aim.Direction * closeSurfaceBackOff;
    }

    /// <summary>A turn of up to that many degrees about each axis.</summary>
    public static Vector3 scatter(float most) =>
        most > 0 ? new(Chance.Range(-most, most), Chance.Range(-most, most), Chance.Range(-most, most)) : Vector3.Zero;

    /// <summary>About the ray's own axes, or the pattern would flatten with the compass.</summary>
    public static Ray turnedBy(this Ray ray, Vector3 spread) => spread == Vector3.Zero ? ray
        : ray with { Direction = Vector3.Transform(Vector3.Forward, Maths.LookRotation(ray.Direction) * Quaternion.Euler(spread)) };

    /// <param name="arcVelocity">For weapons that aim their arc; (-1, -1, -1) when there is nothing to aim at.</param>
    public static void launch(this shotSettings settings, Transform projectile, Body body, Vector3 cameraDirection, Vector3 arcVelocity)
    {
        if (!body) return;
        body.IsKinematic = false;
        body.Velocity = Vector3.Zero;

        if (settings.useParableSpeed)
        {
            var noArc = arcVelocity == -Vector3.One || arcVelocity == Vector3.Zero;
            body.AddForce(noArc ? projectile.Forward * launchSpeedWithoutTarget : arcVelocity, ForceMode.VelocityChange);
        }
        else
        {
            var guide = settings.parableDirectionTransform;
            body.AddForce((guide ? guide.Forward : cameraDirection) * settings.projectileSpeed, ForceMode.Impulse);
        }
    }
}
