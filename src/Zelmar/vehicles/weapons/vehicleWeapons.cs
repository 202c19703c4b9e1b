namespace Zelmar;

public partial class vehicleWeaponSystem
{
    /// <summary>One mounted weapon. Metres, seconds and degrees.</summary>
    public class vehicleWeapons : gunSettings
    {
        /// <summary>Others can't be chosen, and take no ammunition.</summary>
        public bool enabled;

        // ---- the cursor

        public Texture customReticle;
        public bool useCustomReticleColor;
        public Color customReticleColor = Color.White;
        public bool useCustomReticleSize;
        public Vector2 customReticleSize = new(60, 60);
        public bool disableWeaponCursorWhileNotShooting;
        public float delayToDisableWeaponCursor;

        // ---- aiming

        /// <summary>Whether what lies behind the own hull is looked for only so far.</summary>
        public bool useRaycastAllToCheckSurfaceFound = true;
        public float maxDistanceToRaycastAll = 200;

        // ---- what leaves

        public SceneObject projectileToShoot;
        public float spreadAmount;
        public float reloadTime;
        /// <summary>Its model, which points along the barrel.</summary>
        public SceneObject weapon;
        public ClipPlayer weaponAnimation;
        /// <summary>What lies on a launcher while it is loaded.</summary>
        public SceneObject projectileModel;
        public bool isLaser;

        // ---- throwing in an arc

        /// <summary>The arc is shown.</summary>
        public bool activateLaunchParable;
        public Transform parableTrayectoryPosition;

        // ---- the push on the vehicle

        public bool useCustomTransformToForceShoot;
        public Transform customTransformToForceShoot;
        public bool showShakeSettings;
        public vehicleCameraController.shakeSettingsInfo shootShakeInfo = new();

        // ---- sounds, particles and marks
        public bool ejectShellOnShot;
        public AudioClip outOfAmmo;
        public AudioElement outOfAmmoAudioElement = new();
        public SceneObject muzzleParticles
        {
            get => shootParticles;
            set => shootParticles = value;
        }
        public int impactDecalIndex;
        public string impactDecalName;

        // ---- what the target is told

        public bool useRemoteEventOnObjectsFound;
        public List<string> remoteEventNameList = new();
        public bool useRemoteEventOnObjectsFoundOnExplosion;
        public string remoteEventNameOnExplosion;

        internal bool isReloading;

        public vehicleWeapons() => shellEjectionForce = 200;

        internal bool hasClip => fireClip.exists(weaponAnimation, animation);

        public override void InitializeAudioElements()
        {
            base.InitializeAudioElements();
            outOfAmmoAudioElement.takeOver(outOfAmmo, null);
        }

        public override void describeShot(projectileInfo shot)
        {
            base.describeShot(shot);
            shot.impactDecalIndex = impactDecalIndex;
            shot.useRemoteEventOnObjectsFound = useRemoteEventOnObjectsFound;
            shot.remoteEventNameList = remoteEventNameList;
            shot.useRemoteEventOnObjectsFoundOnExplosion = useRemoteEventOnObjectsFoundOnExplosion;
            shot.remoteEventNameOnExplosion = remoteEventNameOnExplosion;
        }
    }
}
