namespace Zelmar;

public partial class otherPowers
{
    /// <summary>One power. It is fired like a gun, and paid for with energy.</summary>
    public class Powers : shotSettings
    {
        public const int noKey = -1;

        public string Name;
        public Texture texture;
        public Texture customReticle;
        /// <summary>Its slot on the wheel, from 1; <see cref="noKey"/> when it has none.</summary>
        public int numberKey;
        /// <summary>The character owns it.</summary>
        public bool powerEnabled = true;
        /// <summary>It sits on a slot.</summary>
        public bool powerAssigned = true;
        public float amountPowerNeeded;
        public bool useFireRate;

        // ---- what it does: a projectile, the button events, or one event

        public SceneObject projectile;
        public bool powerWithAbility;
        public bool useEventToCall;
        public EventList eventToCall = new();

        /// <summary>Degrees to each side, about each axis.</summary>
        public float spreadAmount;
        public int homingProjectilesMaxAmount;
        public int impactDecalIndex;
        public bool useRemoteEventOnObjectsFound;
        public List<string> remoteEventNameList = [];
        public bool useRemoteEventOnObjectsFoundOnExplosion;
        public string remoteEventNameOnExplosion;

        // ---- how it feels

        public bool useRecoil = true;
        public float recoilSpeed = 10;
        /// <summary>Metres that the hand jerks back.</summary>
        public float recoilAmount = 0.1f;
        public bool useShake;
        public bool useShakeInFirstPerson;
        public bool useShakeInThirdPerson;
        /// <summary>The shake of the third person serves both.</summary>
        public bool sameValueBothViews;
        public weaponShotShakeInfo thirdPersonShakeInfo = new();
        public weaponShotShakeInfo firstPersonShakeInfo = new();

        public Powers() => canDamageProjectileOwner = false;

        public void InitializeAudioElements(AudioSource shootSource)
        {
            shootAudioElement.takeOver(shootSoundEffect, shootSource);
            impactAudioElement.takeOver(impactSoundEffect, null);
        }

        public override void describeShot(projectileInfo shot)
        {
            base.describeShot(shot);
            shot.removeDamageOverTimeState &= damageTargetOverTime;
            shot.impactDecalIndex = impactDecalIndex;
            shot.useRemoteEventOnObjectsFound = useRemoteEventOnObjectsFound;
            shot.remoteEventNameList = remoteEventNameList;
            shot.useRemoteEventOnObjectsFoundOnExplosion = useRemoteEventOnObjectsFoundOnExplosion;
            shot.remoteEventNameOnExplosion = remoteEventNameOnExplosion;
        }
    }
}
