namespace Zelmar;

/// <summary>
/// The texts and voices of a <see cref="dialogContentSystem"/> in several languages. Conversations, lines and answers stand at
/// the same places as there, where everything else about them is.
/// </summary>
public class dialogContentTemplate : DataAsset
{
    public int ID;
    public List<completeDialogInfoTemplate> completeDialogInfoTemplateList = new();
}

public class completeDialogInfoTemplate
{
    /// <summary>As the language selector calls it.</summary>
    public string language = "";
    public List<simpleCompleteDialogInfo> completeDialogInfoList = new();
}

public class simpleCompleteDialogInfo
{
    public string Name = "";
    public int ID;
    public List<simpleDialogInfo> dialogInfoList = new();
}

public class simpleDialogInfo
{
    public string Name = "";
    public int ID;
    public string dialogOwnerName = "";
    public string dialogContent = "";
    public AudioClip dialogLineSound;
    public AudioElement dialogLineAudioElement;
    public List<simpleDialogLineInfo> dialogLineInfoList = new();
}

public class simpleDialogLineInfo
{
    public string Name = "";
    public int ID;
    public string dialogLineContent = "";
}
