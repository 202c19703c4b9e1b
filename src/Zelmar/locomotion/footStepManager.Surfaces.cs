/*
 * Picks the sound of a footstep by what lies under the foot. prepareSounds has to run first,
 * because it wraps the clips into the arrays that nextSound draws from. getSound examines the
 * ground when it is another object than last time, looks for the entry of footSteps that fits the
 * terrain texture or the surface name, and then has the print, dust and noise made. currentTerrain
 * and currentSurfaceName keep the findings between steps.
 */
namespace Zelmar;

/// <summary>What the ground is made of, and how it sounds.</summary>
public partial class footStepManager
{
    public class footStepsLayer
    {
        public string Name = "";
        public AudioClip[] poolSounds = [];
        public AudioElement[] poolSoundsAudioElements = [];
        /// <summary>One after the other, or at random.</summary>
        public bool randomPool;
        public int poolIndex;

        /// <summary>Found by the surface's name, by the texture of a terrain, or by both.</summary>
        public bool checkSurfaceSystem = true;
        public bool checkTerrain;
        public int terrainTextureIndex;
        public string terrainTextureName = "";

        public bool useFootPrints;
        public SceneObject rightFootPrint;
        public SceneObject leftFootPrint;
        public bool useFootParticles;
        public SceneObject footParticles;

        internal AudioElement nextSound()
        {
            // No sound, but the entry still counts as found: the step leaves its traces in
            // silence.
            if (poolSoundsAudioElements.Length == 0) return null;
            if (randomPool) return Chance.Pick(poolSoundsAudioElements);
            // Moves on before it reads: three sounds with poolIndex at 0 play as 1, 2, 0. A single
            // sound repeats.
            poolIndex = (poolIndex + 1) % poolSoundsAudioElements.Length;
            return poolSoundsAudioElements[poolIndex];
        }
    }

    public footStepsLayer[] footSteps = [];
    public string defaultSurfaceName = "Concrete";
    public string currentSurfaceName = "";

    SceneObject previousObjectBelowPlayer;
    Terrain currentTerrain;

    void prepareSounds()
    {
        currentSurfaceName = defaultSurfaceName;
        foreach (var surface in footSteps) surface.poolSoundsAudioElements = wrap(surface.poolSounds);
        foreach (var state in footStepStateList)
        {
            state.customSoundAudioElement.takeOver(state.customSound, null);
            state.poolCustomSoundsAudioElements = wrap(state.poolCustomSounds);
        }

        static AudioElement[] wrap(AudioClip[] clips) => Array.ConvertAll(clips, static clip => new AudioElement { clip = clip });
    }

    /// <summary>
    /// The sound of a step there, which also leaves its trace and makes its noise. None for the dead, and none in the
    /// first second, while everything falls into place.
    /// </summary>
    public AudioElement getSound(Vector3 footPosition, SceneObject ground, footStep.footType footSide)
    {
        if (playerManager.isDead || Time.Now <= 1) return null;
        if (ground != previousObjectBelowPlayer) examine(ground);

        // Looked up at every step, since the texture can change within one and the same terrain.
        var texture = currentTerrain ? mainTextureAt(footPosition) : -1;
        footStepsLayer found = null;
        AudioElement sound = null;
        foreach (var surface in footSteps)
        {
            if (currentTerrain ? !surface.checkTerrain || surface.terrainTextureIndex != texture
                : !surface.checkSurfaceSystem || surface.Name != currentSurfaceName) continue;
            found = surface;
            // The loop goes on after a match, so of several entries that fit, the last one counts.
            sound = surface.nextSound();
        }
        // Ground without an entry gives neither sound nor print, dust or noise.
        if (found == null) return null;

        if (useFootPrints) leaveFootPrint(found, footSide);
        if (useFootParticles) raiseDust(found, footSide);
        makeNoise(footPosition);
        return sound;
    }

    void examine(SceneObject ground)
    {
        previousObjectBelowPlayer = ground;
        currentTerrain = ground.GetComponent<Terrain>();
        // The surface name keeps its old value here, which does no harm: on a terrain only the
        // texture index is compared.
        if (currentTerrain) return;
        var surface = ground.GetComponent<footStepSurfaceSystem>();
        currentSurfaceName = surface ? surface.getSurfaceName() : defaultSurfaceName;
    }

    int mainTextureAt(Vector3 position)
    {
        var weights = currentTerrain.WeightsAt(position);
        // The heaviest texture wins, and the lower index in a tie: weights of 0.2, 0.4 and 0.4
        // give 1.
        var most = 0;
        for (var i = 1; i < weights.Length; i++)
            if (weights[i] > weights[most]) most = i;
        return most;
    }
}
