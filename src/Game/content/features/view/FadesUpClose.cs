namespace Game.Content;

/// <summary>With a wall behind the camera the hero would fill the picture: so close, one looks through him.</summary>
sealed class FadesUpClose : Component
{
    public playerCamera View;
    public SkinnedMeshRenderer Body;

    /// <summary>Metres from the camera to the middle of the rig: he begins to fade, and he is gone.</summary>
    public float Begins = 1.5f, Gone = 0.55f;

    static readonly Shader solid = Shader.Find("Lit"), sieve = Shader.Find("Stipple");

    public static void AddTo(playerComponentsManager hub)
    {
        var fades = hub.SceneObject.AddComponent<FadesUpClose>();
        fades.View = hub.mainPlayerCamera;
        fades.Body = hub.mainPlayerController.characterMeshGameObject.GetComponent<SkinnedMeshRenderer>();
    }

    protected override void OnLateFrame()
    {
        if (View.isFirstPersonActive()) return;
        var distance = Vector3.Distance(View.mainCameraTransform.Position, View.pivotCameraTransform.Position);
        var gone = View.playerControllerManager.driving ? 0 : 1 - Maths.InverseLerp(Gone, Begins, distance);
        if (gone == 0 && Body.Material.Shader == solid) return;
        Body.Material.Shader = gone > 0 ? sieve : solid;
        Body.Material.SetFloat("_TransparentAmount", gone);
    }
}
