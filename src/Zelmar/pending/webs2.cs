namespace Zelmar;

public partial class sliceSystem : Component
{
    public void activateCutExternally() => NotBuilt.Yet();
    public void setCustomCutTransformValues(Vector3 size, Transform a, Transform b, Transform c, Transform d, Transform e) => NotBuilt.Yet();
}
public partial class applyEffectOnArea
{
    public bool isWebThrow, useOverlapSphereForDetection, useColliderTriggerForDetection; public float overlapSphereRadius; public List<string> tagToAffectList;
    public void setEffectActiveState(bool s) { }
}
public partial class sliceSystem { public SceneObject playerGameObject; public LayerMask targetToDamageLayer; public bool activateRigidbodiesOnNewObjects; }
