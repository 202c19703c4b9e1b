namespace Zelmar;

/// <summary>Waits for a beam of one colour, and tells another object whether it has one.</summary>
public class laserReceiver : Component
{
    const float degreesPerSecond = 100;

    public Color colorNeeded;
    public SceneObject objectToConnect;
    /// <summary>The message, which carries true or false.</summary>
    public string activeFunctionName = "";

    public bool connected;
    /// <summary>Its core: it shows the colour, and turns while it is fed.</summary>
    public SceneObject children;

    protected override void OnStart()
    {
        if (Transform.Children is not [var core, ..]) return;
        children = core.SceneObject;
        if (children.GetComponent<Renderer>() is var look && look) look.Material.Color = colorNeeded;
    }

    protected override void OnFrame()
    {
        if (connected && children) children.Transform.Rotate(Vector3.Up, degreesPerSecond * Time.Delta);
    }

    public void laserConnected(Color color)
    {
        if (color == colorNeeded) setConnected(true);
    }

    public void laserDisconnected() => setConnected(false);

    void setConnected(bool state)
    {
        connected = state;
        if (objectToConnect) objectToConnect.SendMessage(activeFunctionName, state);
    }
}
