namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>0 for what is no character.</summary>
    public static float getCharacterRadius(Transform characterToCheck) => NotBuilt.Yet<float>();

    public static Transform getMountPointTransformByName(string mountPointName, Transform characterTransform) => NotBuilt.Yet<Transform>();
    public static Transform getHumanoBoneMountPointTransformByName(string mountPointName, Transform characterTransform) => NotBuilt.Yet<Transform>();

    /// <summary>Gives a loose object the gravity of the round surface that the player walks on.</summary>
    public static void setGravityValueOnObjectFromPlayerValues(artificialObjectGravity newArtificialObjectGravity, SceneObject currentPlayer, float gravityForceForCircumnavigationOnProjectile) => NotBuilt.Yet();

    // ---- abilities and stats

    public static void enableOrDisableAbilityGroupByName(Transform characterTransform, bool state, List<string> abilityNameList) => NotBuilt.Yet();
    public static void activateAbilityByName(Transform characterTransform, string abilityName, bool abilityIsTemporallyActivated) => NotBuilt.Yet();
    public static bool checkIfAbilitiesOnUseOrCooldown(Transform characterTransform, string abilityName) => NotBuilt.Yet<bool>();
    public static void increaseStatsByList(Transform characterTransform, bool state, List<objectExperienceSystem.statInfo> statInfoList) => NotBuilt.Yet();
    /// <summary>-1 when there is no such stat.</summary>
    public static float getStateValueByName(string statNameToShow, SceneObject playerGameobject) => NotBuilt.Yet(-1f);

    // ---- using things

    /// <summary>Uses a device or takes a pickup at once, from any distance.</summary>
    public static void useObjectExternally(SceneObject currentPlayer, SceneObject objectToUse) => NotBuilt.Yet();
}
