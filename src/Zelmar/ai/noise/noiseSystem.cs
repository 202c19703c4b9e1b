/*
 * Makes an object noisy on start, on contact or on request. All three ways end in the same method,
 * which signals listeners within a radius and shows a mesh of that radius. A contact can add its
 * speed to both radius and growth, while the other ways add nothing. The master switch stops all
 * of them, and a single-use object turns it off itself.
 */
namespace Zelmar;

/// <summary>An object that AI characters hear: when it hits something, or when it is told to.</summary>
public class noiseSystem : Component
{
    public bool useNoise;
    public float noiseRadius;
    public bool activateNoiseAtStart;
    /// <summary>Sounds once, until whoever throws it arms it again.</summary>
    public bool enableOnlyUsedByPlayer;

    public bool useNoiseDetection;
    public LayerMask noiseDetectionLayer;
    public float noiseDecibels = 1;
    /// <summary>Even the deaf react.</summary>
    public bool forceNoiseDetection;
    public int noiseID = -1;
    public bool showNoiseDetectionGizmo;

    public bool usedOnRigidbody;
    public bool useRigidbodyCollisionSpeed;
    public float maxCollisionSpeedValue;
    public float collisionNoiseMultiplier = 1;

    public bool useNoiseMesh = true;
    public float noiseExpandSpeed;
    public string mainNoiseMeshManagerName = "Noise Mesh Manager";
    public string mainDecalManagerName = "Decal Manager";

    noiseMeshSystem noiseMeshManager;
    decalManager impactDecalManager;
    SceneObject impactObject;

    protected override void OnStart()
    {
        if (activateNoiseAtStart) activateNoise();
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (!useNoise || !usedOnRigidbody) return;
        impactObject = contact.SceneObject;
        var speed = (contact.RelativeVelocity * collisionNoiseMultiplier).Length();
        // The scaled speed is capped: a relative speed of 12 with a multiplier of 0.5 gives 6, and
        // a maximum of 4 cuts that to 4. Without the speed option the contact counts as 0 and the
        // plain radius is used.
        makeNoise(useRigidbodyCollisionSpeed ? Maths.Clamp(speed, 0, maxCollisionSpeedValue) : 0);
    }

    public void activateNoise() => makeNoise(collisionSpeed: 0);
    public void activateNoiseExternally() => activateNoise();

    void makeNoise(float collisionSpeed)
    {
        if (!useNoise) return;
        // Only an object with a known impact needs the decal manager in the scene, so a noise made
        // before any contact skips this.
        if (impactObject && !impactDecalManager)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(mainDecalManagerName, typeof(decalManager));
            impactDecalManager = SceneObject.FindComponent<decalManager>();
        }

        // One radius serves both hearing and display: a base of 3 and a collision speed of 4 reach
        // 7, and the mesh then grows faster by 8.
        var (position, radius) = (Transform.Position, noiseRadius + collisionSpeed);
        if (useNoiseDetection)
            applyDamage.sendNoiseSignal(radius, position, noiseDetectionLayer, noiseDecibels, forceNoiseDetection,
                showNoiseDetectionGizmo, noiseID);

        if (useNoiseMesh && !noiseMeshManager) noiseMeshManager = noiseMeshSystem.find(mainNoiseMeshManagerName);
        if (useNoiseMesh && noiseMeshManager)
            noiseMeshManager.addNoiseMesh(radius, position + Vector3.Up * 0.3f, noiseExpandSpeed + collisionSpeed * 2);

        // Comes last so that this noise is still complete; the next needs setUseNoiseState(true)
        // first.
        if (enableOnlyUsedByPlayer) useNoise = false;
    }

    public void setUseNoiseState(bool state) => useNoise = state;
    public void setimpactObject(SceneObject newImpactObject) => impactObject = newImpactObject;
}
