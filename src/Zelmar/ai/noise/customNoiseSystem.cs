/*
 * Plays noises that are chosen by name from a list of settings. Choosing one stores it as the
 * current state, and playing it can alert listeners, show a growing mesh and invoke an event, each
 * by its own switch. The current state is kept, so it can be played again without naming it.
 */
namespace Zelmar;

/// <summary>Noises by name: a whistle, a knock.</summary>
public class customNoiseSystem : Component
{
    public List<noiseStateInfo> noiseStateInfoList = new();
    public bool useNoiseMesh = true;
    public string mainNoiseMeshManagerName = "Noise Mesh Manager";
    public Transform noiseOriginTransform;

    noiseMeshSystem noiseMeshManager;
    noiseStateInfo currentNoiseState;

    public class noiseStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        public bool useNoise;
        public float noiseRadius;
        public float noiseExpandSpeed;
        public bool useNoiseDetection;
        public LayerMask noiseDetectionLayer;
        public bool showNoiseDetectionGizmo;
        public float noiseDecibels = 1;
        public bool forceNoiseDetection;
        public int noiseID = -1;
        public bool useNoiseEvent;
        public EventList noiseEvent = new();
    }

    /// <summary>Makes the state current and plays it.</summary>
    public void setNoiseState(string stateName)
    {
        // The loop does not stop at a match: two enabled states with one name both play, and the
        // later one stays current.
        foreach (var state in noiseStateInfoList)
        {
            if (state.Name != stateName || !state.stateEnabled) continue;
            currentNoiseState = state;
            activateNoise();
        }
    }

    public void activateNoise()
    {
        // Leaves when no state was chosen yet, or when the chosen one has been disabled since; the
        // event is skipped then too.
        if (currentNoiseState is not { stateEnabled: true, useNoise: true } state) return;
        if (!noiseOriginTransform) noiseOriginTransform = Transform;
        var position = noiseOriginTransform.Position;

        if (state.useNoiseDetection)
            applyDamage.sendNoiseSignal(state.noiseRadius, position, state.noiseDetectionLayer, state.noiseDecibels,
                state.forceNoiseDetection, state.showNoiseDetectionGizmo, state.noiseID);

        // Searched for only when a mesh is wanted, and again at the next noise if none was found.
        if (useNoiseMesh && !noiseMeshManager) noiseMeshManager = noiseMeshSystem.find(mainNoiseMeshManagerName);
        if (useNoiseMesh && noiseMeshManager)
            noiseMeshManager.addNoiseMesh(state.noiseRadius, position + Vector3.Up, state.noiseExpandSpeed);

        if (state.useNoiseEvent) state.noiseEvent.Invoke();
    }
}
