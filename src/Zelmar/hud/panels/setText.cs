namespace Zelmar;

/// <summary>A sign in the world. With a trigger, it is seen only while a player is inside.</summary>
public class setText : Component
{
    public WorldText textMesh;
    /// <summary>Holds the wording, with "|" between its lines.</summary>
    public Text text;
    public Renderer mainMeshRenderer;

    protected override void OnStart()
    {
        mainMeshRenderer = GetComponent<Renderer>();
        if (textMesh && text) textMesh.Text = text.Content.Replace('|', '\n');
        if (mainMeshRenderer) mainMeshRenderer.Enabled = !GetComponent<Collider>();
    }

    protected override void OnTriggerEnter(Collider other) => showTo(other, true);
    protected override void OnTriggerExit(Collider other) => showTo(other, false);

    void showTo(Collider visitor, bool state)
    {
        if (mainMeshRenderer && visitor.SceneObject.Tag == "Player") mainMeshRenderer.Enabled = state;
    }
}
