namespace Zelmar;

/// <summary>
/// What a hit leaves on each kind of surface: a mark, dust and a sound. A kind is a row of the table, and things name theirs by its
/// number. The scene's manager shares its settings, so that shots need no reference to it.
/// </summary>
public partial class decalManager : Component
{
    public const int noSurface = -1;
    /// <summary>The row is chosen by the texture under the hit.</summary>
    public const int terrainSurface = -2;

    public bool disableFullDecallSystem;
    public bool decalsPlacedOnSurfacesEnabled = true;
    public bool particlesPlacedOnSurfaceEnabled = true;
    public bool soundsPlacedOnSurfaceEnabled = true;

    /// <summary>For the marks that shots bring along themselves.</summary>
    public bool fadeDecals;
    public float fadeSpeed;
    /// <summary>Of the marks that don't fade; the oldest makes room.</summary>
    public int maxLastingDecals = 200;

    public List<impactInfo> impactListInfo = new();
    public SceneObject projectileImpactSoundPrefab;

    public class impactInfo
    {
        public string name = "";
        public string surfaceName = "";
        public bool decalEnabled = true;
        /// <summary>AI characters hear a hit on it.</summary>
        public bool useNoise = true;

        public AudioClip impactSound;
        public AudioElement impactAudioElement = new();

        public SceneObject scorch;
        public bool useRandomScorch;
        public List<SceneObject> randomScorchList = new();
        public float scorchScale;
        public bool fadeScorch;
        /// <summary>Opacity lost per second; 0 leaves the mark its own speed.</summary>
        public float timeToFade;

        public SceneObject impactParticles;
        public bool useRandomImpactParticles;
        public List<SceneObject> randomImpactParticlesList = new();

        /// <summary>It stands for one texture of the terrain.</summary>
        public bool checkTerrain;
        public int terrainTextureIndex;
    }

    /// <summary>Holds the marks and sounds that nothing else carries along.</summary>
    public static Transform decalParent;

    /// <summary>The one that started last; its settings count.</summary>
    static decalManager current;

    public static SceneObject projectileImpactSoundPrefabObject => current ? current.projectileImpactSoundPrefab : null;

    protected override void OnStart()
    {
        InitializeAudioElements();
        if (!decalParent) decalParent = new SceneObject("Decal Parent").Transform;
        current = this;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(current, this)) (current, decalParent) = (null, null);
    }

    public void InitializeAudioElements()
    {
        foreach (var row in impactListInfo) row.impactAudioElement.takeOver(row.impactSound, null);
    }

    public bool surfaceUseNoise(int surfaceIndex) => rowAt(surfaceIndex) is { useNoise: true };

    impactInfo rowAt(int index) => index >= 0 && index < impactListInfo.Count ? impactListInfo[index] : null;

    // ---- which surface

    public static int checkIfHasDecalImpact(SceneObject objectToCheck)
    {
        if (objectToCheck.GetComponent<healthManagement>() is var receiver && receiver)
            return receiver.getDecalImpactIndexWithHealthManagement();
        if (objectToCheck.GetComponent<decalTypeInformation>() is var surface && surface) return surface.getDecalImpactIndex();
        return objectToCheck.GetComponent<Terrain>() ? terrainSurface : noSurface;
    }

    /// <summary>The layer of which most lies there; of equal ones the first.</summary>
    public static int GetMainTexture(Vector3 playerPos, Terrain terrain)
    {
        var weights = terrain.WeightsAt(playerPos);
        return weights.Length > 0 ? Array.IndexOf(weights, weights.Max()) : 0;
    }

    impactInfo rowOfTerrain(SceneObject ground, Vector3 position)
    {
        var terrain = ground.GetComponent<Terrain>();
        if (!terrain) return null;
        var texture = GetMainTexture(position, terrain);
        return impactListInfo.Find(row => row.checkTerrain && row.decalEnabled && row.terrainTextureIndex == texture);
    }

    // ---- a hit

    /// <summary>False when no row applies: the shot then leaves what it brought along.</summary>
    public static bool setImpactDecal(int impactIndex, Transform projectile, SceneObject objectToDamage, float projectileRayDistance,
        LayerMask projectilelayer, bool useSorch, bool projectilesPoolEnabled)
    {
        if (!current || current.disableFullDecallSystem) return false;
        var row = impactIndex == terrainSurface ? current.rowOfTerrain(objectToDamage, projectile.Position) : current.rowAt(impactIndex);
        if (row is not { decalEnabled: true }) return false;

        var shot = current.soundsPlacedOnSurfaceEnabled && row.impactSound ? projectile.GetComponent<projectileSystem>() : null;
        if (shot) shot.createImpactSound(row.impactAudioElement);

        var scorch = useSorch && current.decalsPlacedOnSurfacesEnabled ? pick(row.scorch, row.useRandomScorch, row.randomScorchList) : null;
        var particles = current.particlesPlacedOnSurfaceEnabled
            ? pick(row.impactParticles, row.useRandomImpactParticles, row.randomImpactParticlesList)
            : null;
        var forward = projectile.Forward;
        if (!scorch && !particles ||
            !Physics.Raycast(projectile.Position - forward * rayBackOff, forward, out var hit, projectileRayDistance, projectilelayer))
            return true;

        if (scorch)
            setScorchFromList(projectile.Rotation, scorch, hit, objectToDamage, row.scorchScale, row.fadeScorch, row.timeToFade,
                projectilesPoolEnabled);
        if (particles) placeParticles(particles, forward, hit, objectToDamage, projectilesPoolEnabled);
        return true;
    }

    static SceneObject pick(SceneObject single, bool atRandom, List<SceneObject> choice) =>
        !atRandom ? single : choice.Count > 0 ? Chance.Pick(choice) : null;
}
