namespace Zelmar;

public partial class sliceSystem : Component
{
    public SceneObject playerGameObject;
    public LayerMask targetToDamageLayer;
    public bool activateRigidbodiesOnNewObjects;
    public void activateCutExternally() => NotBuilt.Yet();
    public void setCustomCutTransformValues(Vector3 newCutOverlapBoxSize, Transform newcutPositionTransform,
        Transform newCutDirectionTransform, Transform newPlaneDefiner1, Transform newPlaneDefiner2, Transform newPlaneDefiner3) =>
        NotBuilt.Yet();
}

public partial class applyEffectOnArea
{
    public bool isWebThrow;
    public bool useColliderTriggerForDetection = true;
    public bool useOverlapSphereForDetection;
    public float overlapSphereRadius;
    public List<string> tagToAffectList = new();
    public void setEffectActiveState(bool state) => NotBuilt.Yet();
}
