namespace Zelmar;

/// <summary>Passes its use on as a named message.</summary>
public class simpleActionButton : Component
{
    public string functionName = "";
    public SceneObject objectToActive;

    public void activateDevice()
    {
        if (objectToActive) objectToActive.SendMessage(functionName);
    }
}
