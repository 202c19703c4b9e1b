namespace Zelmar;

/// <summary>A zone in which a character's up is the up of a transform, as in a corridor that turns.</summary>
public class updateCharacterGravityTriggerSystem : Component
{
    public bool updateGravityEnabled = true;
    public string playerTag = "Player";
    public bool ignoreUpdateGravityIfCharacterHasDifferentDirection;
    public float maxGravityAngleDifference;
    public bool ignoreRecalculateSurface;
    /// <summary>The zone itself where none is named.</summary>
    public Transform gravityDirectionTransform;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    void checkTriggerInfo(Collider other, bool isEnter)
    {
        // a character may have become a trigger inside, as in flight
        if (!updateGravityEnabled || isEnter && other.IsTrigger || other.SceneObject.Tag != playerTag) return;
        var gravity = other.GetComponent<gravitySystem>();
        if (!gravity) return;

        if (!gravityDirectionTransform) gravityDirectionTransform = Transform;
        if (ignoreUpdateGravityIfCharacterHasDifferentDirection
            && Maths.Angle(gravity.currentNormal, gravityDirectionTransform.Up) > maxGravityAngleDifference) return;
        gravity.setUpdateCurrentNormalByExternalTransformState(isEnter, gravityDirectionTransform, ignoreRecalculateSurface);
    }
}
