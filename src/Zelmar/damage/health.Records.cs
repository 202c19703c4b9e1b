namespace Zelmar;

public partial class health
{
    /// <summary>The bar and the name above the head.</summary>
    public class enemySettings
    {
        public bool useHealthSlider = true;
        public SceneObject enemyHealthSlider;
        public Vector3 sliderOffset = Vector3.UnitY;
        public bool useRaycastToCheckVisible;
        /// <summary>Also the ground that a scorch mark looks for.</summary>
        public LayerMask layer;
        public string enemyName = "";
        public string allyName = "";
        public Color enemySliderColor = Color.Red;
        public Color allySliderColor = Color.Green;
        public Color nameTextColor = Color.Black;
        public bool removeHealthBarSliderOnDeath = true;
        public bool healthBarSliderActiveOnStart;
    }

    public class advancedSettingsClass
    {
        /// <summary>Its weak spots tell of hits, but do not multiply them.</summary>
        public bool notHuman;
        public bool useWeakSpots;
        public List<weakSpot> weakSpots = new();
        public bool useHealthAmountOnSpotEnabled = true;

        public bool haveRagdoll;
        public bool allowPushCharacterOnExplosions = true;
        public bool activateRagdollOnDamageReceived = true;
        public float minDamageToEnableRagdoll;
        public EventList ragdollEvent = new();
        public bool ragdollCanReceiveDamageOnImpact;
    }

    /// <summary>A part of the body where a hit counts more, or less, or does something of its own.</summary>
    public class weakSpot
    {
        public string name = "";
        public Transform spotTransform;
        public float damageMultiplier;
        public bool killedWithOneShoot;
        public bool needMinValueToBeKilled;
        public float minValueToBeKilled;
        public Color weakSpotColor;

        public bool sendFunctionWhenDamage;
        public bool sendFunctionWhenDie;
        public EventList damageFunction = new();

        // what the spot can take by itself, before it breaks
        public bool useHealthAmountOnSpot;
        public float healhtAmountOnSpot;
        public bool killCharacterOnEmtpyHealthAmountOnSpot;
        public EventList eventOnEmtpyHealthAmountOnSpot = new();
        public bool healthAmountOnSpotEmpty;

        public bool useCriticalDamageSpot;
        /// <summary>A throw from 0 to 100 between these two, both left out, is critical.</summary>
        public Vector2 criticalDamageProbability;
        public float damageMultiplierOnCritical;
        public bool killTargetOnCritical;
        public bool removeAllHealthAmountOnSpotOnCritical;

        public Transform transformToAttachWeapons;
        public bool useBoneTransformToAttachWeapons;

        public bool sendValueToArmorClothSystemOnDamage;
        public string armorClothCategoryName = "";
        public float damageMultiplierOnArmorClothPiece = 1;
    }

    /// <summary>What fire, ice or poison does to this character.</summary>
    public class damageTypeInfo
    {
        public string Name = "";
        /// <summary>From 1.</summary>
        public int damageTypeID;
        public bool damageTypeEnabled = true;
        /// <summary>Takes away one part in that many: 1 everything, 2 half. Below 0 it adds instead.</summary>
        public float damageTypeResistance = 1;
        public bool avoidDamageTypeIfBlockDamageActive;

        public bool obtainHealthOnDamageType;
        public float healthMultiplierOnDamageType;
        public bool stopDamageCheckIfHealthObtained;
        public bool useEventOnObtainHealthOnDamageType;
        public EventList eventOnObtainHealthOnDamageType = new();

        public bool disableDamageReactionOnDamageType;
        public bool useEventOnDamageType;
        public EventList eventOnDamageType = new();
    }

    /// <summary>Something that happens when health crosses a value.</summary>
    public class eventOnHealthValue
    {
        public string Name = "";
        public bool eventEnabled = true;
        public EventList eventToCall = new();
        /// <summary>On: called when damage brings the health below the value. Off: when healing brings it up to the value.</summary>
        public bool useEventOnDamageReceived = true;
        public float minDamageToReceive;
        public bool useDamagePercentage;
        public bool callEventOnce;
        public bool eventActivated;
    }

    /// <summary>What happens at a hit, up to a certain amount of damage.</summary>
    public class damageFunctionInfo
    {
        public string Name = "";
        public EventList damageFunctionCall = new();
        public float damageRecived;
    }
}
