namespace Zelmar;

/// <summary>Shows the game's log in a text, newest line first.</summary>
public class consoleLogOnScreenSystem : Component
{
    /// <summary>Outlives the scene.</summary>
    public static string myLog = "";

    public Text consoleLogText;
    public int maxTextLength = 3000;
    /// <summary>How much is left of a log that has grown too long.</summary>
    public int textLenghtToRemoveOnMaxAmount = 2500;
    /// <summary>The last line.</summary>
    public string output = "";

    protected override void OnEnable() => Engine.Log.Written += Log;
    protected override void OnDisable() => Engine.Log.Written -= Log;

    public void Log(string message, LogKind kind)
    {
        output = message;
        myLog = message + "\n" + myLog;
        if (myLog.Length > maxTextLength) myLog = myLog[..Math.Clamp(textLenghtToRemoveOnMaxAmount, 0, myLog.Length)];
    }

    protected override void OnLateFrame()
    {
        if (consoleLogText) consoleLogText.Content = myLog;
    }
}
