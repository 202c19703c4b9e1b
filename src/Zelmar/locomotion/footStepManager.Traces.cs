/*
 * Makes the traces of a step: a print where a ray meets the ground, a cloud of particles at the
 * foot, and noise. getSound calls leaveFootPrint, raiseDust and makeNoise once it knows the
 * surface. Prints and particles come from place, out of the pool or as new objects, and go under
 * traceParent unless the ground names another owner. Prints made without the pool are also listed
 * in footPrints, where keep limits their number and removeOldFootPrints their time.
 */
namespace Zelmar;

/// <summary>What a step leaves behind: prints, dust, and noise for those who listen.</summary>
public partial class footStepManager
{
    const string traceParentName = "Foot Prints Parent";

    public bool usePoolingSystemEnabled = true;

    public bool useFootPrints;
    public SceneObject rightFootPrint;
    public SceneObject leftFootPrint;
    /// <summary>Surfaces may have prints of their own.</summary>
    public bool useFootPrintsFromStates;
    public float maxFootPrintDistance;
    /// <summary>From the middle, where there are no feet to see.</summary>
    public float distanceBetweenPrintsInFisrtPerson;
    public bool useFootPrintMaxAmount;
    public int footPrintMaxAmount;
    public bool removeFootPrintsInTime;
    public float timeToRemoveFootPrints;
    public bool vanishFootPrints;
    public float vanishSpeed;

    public bool useFootParticles;
    public SceneObject footParticles;
    public bool useFootParticlesFromStates;

    public bool useNoiseMesh = true;
    public string mainNoiseMeshManagerName = "Noise Mesh Manager";
    public LayerMask noiseDetectionLayer;

    /// <summary>Those that no pool lends.</summary>
    readonly List<SceneObject> footPrints = new();
    float destroyFootPrintsTimer;
    bool usingCenterSideToLeft;
    Transform traceParent;
    noiseMeshSystem mainNoiseMeshSystem;

    public void setUseNoiseMeshState(bool state) => useNoiseMesh = state;

    void findTraceParent()
    {
        if (!useFootPrints && !useFootParticles) return;
        // Found by name before one is made, so several characters can share the same parent.
        var parent = SceneObject.Find(traceParentName);
        traceParent = (parent ? parent : new SceneObject(traceParentName)).Transform;
    }

    void leaveFootPrint(footStepsLayer surface, footStep.footType footSide)
    {
        var character = playerManager.Transform;
        var left = footSide == footStep.footType.left;
        // A step from the middle has no side, so the flag flips each time: the first print is a
        // left one, the next a right one.
        if (footSide == footStep.footType.center) left = usingCenterSideToLeft = !usingCenterSideToLeft;
        // Without a foot object the character itself gives the position and the heading.
        var foot = (left ? leftFoot : rightFoot) is var found && found ? found.Transform : character;
        var origin = footSide == footStep.footType.center
            ? character.Position + character.Up * 0.1f +
            character.Right * (left ? -distanceBetweenPrintsInFisrtPerson : distanceBetweenPrintsInFisrtPerson)
            : foot.Position;

        // The ray reaches 5 units, but a hit must be nearer than maxFootPrintDistance: at 0.3,
        // ground 0.2 away takes a print and ground 0.3 away does not. At 0 there are no prints.
        if (!Physics.Raycast(origin, rayDirection(), out var hit, 5, layer, false) || hit.Distance >= maxFootPrintDistance) return;

        // A surface with prints of its own is not mixed with the general ones: if its print for
        // this side is not set, the step leaves none.
        var template = useFootPrintsFromStates && surface.useFootPrints
            ? left ? surface.leftFootPrint : surface.rightFootPrint
            : left ? leftFootPrint : rightFootPrint;
        if (!template) return;

        // Raised slightly, for a print in the same plane as the ground would flicker.
        var print = place(template, hit.Point + character.Up * 0.013f, foot.Rotation);
        var belonging = hit.Collider.GetComponent<parentAssignedSystem>();
        // Under an owner the print moves along with it, as on a moving platform.
        var owner = belonging ? belonging.getAssignedParentTransform() : null;
        print.Transform.SetParent(owner ? owner : traceParent);
        // The cross product gives a direction along the ground, so the print lies flat on a slope
        // and still follows the foot's heading.
        print.Transform.Rotation = Maths.LookRotation(Vector3.Cross(print.Transform.Right, hit.Normal), hit.Normal);

        if (vanishFootPrints && print.GetComponent<fadeObject>() is var fading && fading) fading.activeVanish(vanishSpeed);
        // Prints from the pool are not listed, so neither the amount nor the time set here applies
        // to them.
        if (!usePoolingSystemEnabled) keep(print);
    }

    SceneObject place(SceneObject template, Vector3 position, Quaternion rotation) =>
        usePoolingSystemEnabled
        ? ZLM_PoolingSystem.Spawn(template, position, rotation) : SceneObject.Instantiate(template, position, rotation);

    void keep(SceneObject print)
    {
        footPrints.Add(print);
        // An amount below 1 means no limit. At 3, the fourth print removes the oldest; one removal
        // is enough, as one print is added at a time.
        if (!useFootPrintMaxAmount || footPrintMaxAmount < 1 || footPrints.Count <= footPrintMaxAmount) return;
        SceneObject.Destroy(footPrints[0]);
        footPrints.RemoveAt(0);
    }

    void removeOldFootPrints()
    {
        if (!removeFootPrintsInTime || footPrints.Count == 0) return;
        // One timer serves the whole list and runs only while there are prints. With 10 seconds, a
        // print made at the ninth goes together with the first.
        destroyFootPrintsTimer += Time.Delta;
        if (destroyFootPrintsTimer <= timeToRemoveFootPrints) return;
        destroyFootPrintsTimer = 0;
        foreach (var print in footPrints) SceneObject.Destroy(print);
        footPrints.Clear();
    }

    void raiseDust(footStepsLayer surface, footStep.footType footSide)
    {
        var template = useFootParticlesFromStates && surface.useFootParticles ? surface.footParticles : footParticles;
        // A step from the middle raises its dust at the right foot. Unlike a print, dust needs the
        // foot object.
        var foot = footSide == footStep.footType.left ? leftFoot : rightFoot;
        if (template && foot) place(template, foot.Transform.Position, playerManager.Transform.Rotation).Transform.SetParent(traceParent);
    }

    void makeNoise(Vector3 position)
    {
        // The pattern also fails when there is no current state, so none of the settings below is
        // read from null.
        if (!useFootStepStateList || currentFootStepState is not { stateEnabled: true, useNoise: true } state) return;
        if (state.useNoiseDetection)
            applyDamage.sendNoiseSignal(state.noiseRadius, position, noiseDetectionLayer, state.noiseDecibels, state.forceNoiseDetection,
                false, state.noiseID);

        if (!state.useNoiseMesh || !useNoiseMesh) return;
        // Looked up at the first noise that needs it, then kept; while none is found, each such
        // step tries again.
        if (!mainNoiseMeshSystem)
        {
            ZLM_Utils.instantiateMainManagerOnSceneWithType(mainNoiseMeshManagerName, typeof(noiseMeshSystem));
            mainNoiseMeshSystem = SceneObject.FindComponent<noiseMeshSystem>();
        }
        if (mainNoiseMeshSystem) mainNoiseMeshSystem.addNoiseMesh(state.noiseRadius, position + Vector3.UnitY, state.noiseExpandSpeed);
    }
}
