namespace Zelmar;

/// <summary>A wall that fades away to open a passage, or comes back.</summary>
public class openStructure : Component
{
    /// <summary>Opacity per second.</summary>
    const float speed = 0.5f;

    /// <summary>Each with a look and a collider.</summary>
    public List<SceneObject> objectsToFade = new();
    public Shader transparent, normalShader;

    public bool activate, changed;
    /// <summary>-1 while it fades out.</summary>
    public int option = 1;

    public void changeStructureState()
    {
        option = -option;
        activate = true;
    }

    protected override void OnFrame()
    {
        if (!activate) return;
        if (!changed)
        {
            if (option < 0) changeShader();
            changed = true;
        }
        foreach (var part in objectsToFade)
        {
            var material = part.GetComponent<Renderer>().Material;
            material.Color = material.Color.WithAlpha(material.Color.A + Time.Delta * speed * option);
            activate &= option < 0 ? material.Color.A > 0 : material.Color.A < 1;
        }
        if (!activate) disableObjects();
    }

    public void changeShader()
    {
        foreach (var part in objectsToFade) part.GetComponent<Renderer>().Material.Shader = transparent;
    }

    public void disableObjects()
    {
        var isSolid = option > 0;
        foreach (var part in objectsToFade)
        {
            part.GetComponent<Collider>().Enabled = isSolid;
            if (!isSolid) continue;
            var material = part.GetComponent<Renderer>().Material;
            material.Shader = normalShader;
            material.Color = Color.White;
        }
        if (isSolid) changed = false;
    }
}
