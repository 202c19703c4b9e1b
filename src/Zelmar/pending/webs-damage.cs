namespace Zelmar;

public partial class sliceSystem : Component
{
    public SceneObject playerGameObject;
    public LayerMask targetToDamageLayer;
    public bool activateRigidbodiesOnNewObjects;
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
