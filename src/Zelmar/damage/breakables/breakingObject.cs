namespace Zelmar;

/// <summary>What all things share that go to pieces: the whole one vanishes, the pieces fly, lie a while and fade.</summary>
public abstract class breakingObject : Component
{
    /// <summary>Its own when empty.</summary>
    public Body mainRigidbody;
    /// <summary>What fading pieces are drawn with; found by the name when empty.</summary>
    public Shader transparentShader;
    public string defaultShaderName = "Legacy Shaders/Transparent/Diffuse";

    protected const float secondsToFade = 5;

    readonly List<Material> rendererParts = new();

    protected override void OnStart()
    {
        if (!mainRigidbody) mainRigidbody = GetComponent<Body>();
    }

    protected bool movesFasterThan(float speed) => mainRigidbody && mainRigidbody.Velocity.Length() > speed;

    protected void showOwnShape(bool state)
    {
        if (GetComponent<Collider>() is var collider && collider) collider.Enabled = state;
        if (GetComponent<MeshRenderer>() is var mesh && mesh) mesh.Enabled = state;
    }

    protected void holdStill()
    {
        if (mainRigidbody) mainRigidbody.IsKinematic = true;
    }

    /// <summary>Makes a copy of the template in this object's place, which goes when this object does.</summary>
    protected SceneObject spawn(SceneObject template) =>
        template ? SceneObject.Instantiate(template, Transform.Position, Transform.Rotation, Transform) : null;

    /// <summary>Puts the broken model in its place, which also makes the sound.</summary>
    protected MeshRenderer[] spawnPieces(SceneObject brokenModel, AudioElement sound)
    {
        var broken = spawn(brokenModel);
        if (!broken) return [];
        broken.Transform.LocalScale = Vector3.One;
        AudioPlayer.PlayOneShot(sound, broken, 1);
        return broken.GetComponentsInChildren<MeshRenderer>();
    }

    protected static Body loosen(MeshRenderer piece)
    {
        var body = piece.SceneObject.GetOrAddComponent<Body>();
        if (!piece.GetComponent<Collider>()) piece.SceneObject.AddComponent<BoxCollider>();
        return body;
    }

    protected void killOwnHealth()
    {
        if (!applyDamage.checkIfDead(SceneObject)) applyDamage.killCharacter(SceneObject);
    }

    // ---- fading

    protected void prepareToFade(Renderer piece)
    {
        if (!transparentShader) transparentShader = Shader.Find(defaultShaderName);
        foreach (var material in piece.Materials)
        {
            material.Shader = transparentShader;
            rendererParts.Add(material);
        }
    }

    /// <summary>Waits, then fades what was prepared for it. With nothing prepared it ends after the wait.</summary>
    protected IEnumerator fadePieces(float wait, float seconds, Action whenGone)
    {
        yield return Wait.Seconds(wait);
        while (rendererParts.Count > 0)
        {
            var loss = seconds > 0 ? Time.Delta / seconds : 1;
            foreach (var material in rendererParts) material.Color = material.Color.WithAlpha(MathF.Max(0, material.Color.A - loss));
            rendererParts.RemoveAll(static material => material.Color.A <= 0);
            yield return null;
        }
        whenGone();
    }

    protected void removeWithPieces(float wait)
    {
        if (SceneObject.ActiveInHierarchy) StartRoutine(fadePieces(wait, secondsToFade, () => SceneObject.Destroy(SceneObject)));
    }
}
