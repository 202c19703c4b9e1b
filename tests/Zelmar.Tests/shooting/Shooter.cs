/*
 * Provides the firing range for shooting tests: a gun ready to fire, and targets that record what
 * reaches them. The Shooter constructor wires gun, manager, pose and camera together, applies the
 * recipe, lets time run, and only then draws and aims the gun. Tests then change Settings, place
 * Sheets and pull the trigger with Press, Fire or Hold; of these, Press alone does not advance
 * time. Sheet.At centres targets on Shooter.Eye, so moving the eye moves them as well. Dispose the
 * Shooter to end its Host.
 */
using Game.Content;

namespace Zelmar.Tests.shooting;

/// <summary>A gun clamped beside a camera that looks over its shoulder along +z. Nobody moves; a test pulls the trigger.</summary>
sealed class Shooter : IDisposable
{
    public static readonly Vector3 Eye = new(0.6f, 1.7f, -2), Muzzle = new(0.2f, 1.4f, 0.5f);

    public readonly Host Host = new(seed: 3);
    public readonly playerWeaponSystem Gun;
    public readonly Transform Camera;

    /// <summary>
    /// Read through Gun on each use, so it works only once Gun has been assigned, in the
    /// constructor too.
    /// </summary>
    public weaponInfo Settings => Gun.weaponSettings;
    public playerWeaponsManager Manager => Gun.weaponsManager;
    public (int Magazine, int Reserve) Ammo => (Settings.clipSize, Settings.remainAmmo);

    public Shooter(Action<playerWeaponSystem> recipe, Action<playerWeaponSystem> change = null)
    {
        // Layers are registered first because the next line already uses one.
        GameLayers.Register();
        var body = new SceneObject("Shooter") { Layer = GameLayers.Characters };
        var capsule = body.AddComponent<CapsuleCollider>();
        capsule.Centre = new(0, 1, 0);
        capsule.Height = 2;
        capsule.Radius = 0.35f;
        Camera = new SceneObject("Camera").Transform;
        Camera.Position = Eye;

        // manager and pose only answer questions here, and so never wake up
        var asleep = new SceneObject("Asleep");
        // Switched off before any component is added; added to an active object they could wake at
        // once.
        asleep.SetActive(false);
        var manager = asleep.AddComponent<playerWeaponsManager>();
        manager.playerManager = asleep.AddComponent<playerController>();
        manager.targetToDamageLayer = manager.targetForScorchLayer = Masks.Targets;
        var pose = asleep.AddComponent<IKWeaponSystem>();
        pose.weaponsManager = manager;
        manager.pauseRecoilOnWeaponActive = true;

        Gun = pose.weaponSystemManager = new SceneObject("Gun").AddComponent<playerWeaponSystem>();
        Gun.Transform.Position = Muzzle;
        Gun.weaponsManager = manager;
        Gun.IKWeaponManager = pose;
        Gun.mainCameraTransform = Camera;
        Gun.playerCollider = capsule;
        Gun.setCharacter(body, Camera.SceneObject);
        Settings.projectilePosition = [Gun.Transform];
        Settings.shellPosition = [Gun.Transform];
        // The recipe runs after the default positions are set, and the optional change runs last,
        // so each can override what came before.
        recipe(Gun);
        change?.Invoke(Gun);

        // The host clock already stands at 1.1 s when a test receives the Shooter.
        Host.Run(1.1f);
        Gun.setCurrentWeaponState(true);
        // Third person must match the view that Press and Release pass to shootWeapon.
        Gun.setWeaponCarryState(thirdPersonCarry: true, firstPersonCarry: false);
        Gun.setWeaponAimState(thirdPersonAim: true, firstPersonAim: false);
        Gun.activateWeaponUpdate();
    }

    public void Press() => Gun.shootWeapon(isThirdPersonView: true, shootAtKeyDown: true);
    public void Release() => Gun.shootWeapon(isThirdPersonView: true, shootAtKeyDown: false);

    /// <summary>
    /// The trigger is pressed once and not released; a test that needs the release calls Release
    /// itself.
    /// </summary>
    public void Fire(float thenWait = 0.3f)
    {
        Press();
        Host.Run(thenWait);
    }

    public void Hold(float seconds)
    {
        // One press per frame of 0.02 s: 0.5 s gives 25 presses, and zero or less gives none.
        for (var frame = 0; frame < seconds * 50; frame++)
        {
            Press();
            Host.Frame(0.02f);
        }
    }

    public void Dispose() => Host.Dispose();
}

/// <summary>A sheet across the line of fire that remembers where it was hit.</summary>
sealed class Sheet : healthManagement
{
    public int Hits;
    public float Damage;
    /// <summary>
    /// Stays at the zero vector until the first hit, so check Hits before relying on it.
    /// </summary>
    public Vector3 LastHit;

    public static Sheet At(float z, float thickness = 0.01f, float size = 8)
    {
        // Half the thickness is added so that z is the face towards the shooter, not the centre:
        // At(5.5f, 200) is centred on 105.5.
        var box = Fixtures.Course.Box(new(Shooter.Eye.X, Shooter.Eye.Y, z + thickness / 2), new(size, size, thickness), "Sheet");
        return box.SceneObject.AddComponent<Sheet>();
    }

    /// <summary>
    /// The base is not called and no health is taken, so a sheet survives any number of hits and
    /// every call is counted, repeats included.
    /// </summary>
    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID)
    {
        Hits++;
        Damage += damageAmount;
        LastHit = damagePos;
    }

    public override SceneObject getCharacterOrVehicleWithHealthManagement() => SceneObject;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() => SceneObject;
}
