namespace Zelmar;

/// <summary>One conversation, from its first line to its end. Lines are known by their place in the list.</summary>
public class completeDialogInfo
{
    public string Name = "";
    public int ID;

    /// <summary>As subtitles, while the player walks on. Off: in a panel, and he stands still.</summary>
    public bool playDialogWithoutPausingPlayerActions;
    /// <summary>Subtitles follow each other by themselves.</summary>
    public bool playDialogsAutomatically = true;
    public bool pausePlayerActionsInput, pausePlayerMovementInput;
    public bool canUseInputToSetNextDialog = true;
    /// <summary>The input first completes a line that is still appearing.</summary>
    public bool showFullDialogLineOnInputIfTextPartByPart = true;

    /// <summary>Seconds for each piece that ends with a mark.</summary>
    public bool showDialogLineWordByWord;
    public float dialogLineWordSpeed = 0.5f;
    /// <summary>Seconds for each letter.</summary>
    public bool showDialogLineLetterByLetter;
    public float dialogLineLetterSpeed = 0.03f;

    public bool useCustomTextAnchorAndAligment;
    public TextAnchor textAnchor = TextAnchor.MiddleCentre;

    public bool stopDialogIfPlayerDistanceTooFar;
    public float maxDistanceToStopDialog;
    /// <summary>Off: after it was broken off, the next one comes.</summary>
    public bool rewindLastDialogIfStopped;
    public EventList eventOnDialogStopped = new();

    public bool playDialogWhenPlayerEnters;
    public EventList eventToPlayDialogWhenPlayerEnters = new();

    public List<dialogInfo> dialogInfoList = new();
}

/// <summary>A line, the answers to it, and where it goes from there.</summary>
public class dialogInfo
{
    public string Name = "";
    public int ID;
    public string dialogOwnerName = "";
    public string dialogContent = "";
    /// <summary>Above the answers stands the line before this one.</summary>
    public bool showPreviousDialogLineOnOptions;
    public List<dialogLineInfo> dialogLineInfoList = new();

    // ---- what it does

    public EventList eventOnDialog = new();
    public bool useEventToSendPlayer;
    public eventParameters.eventToCallWithGameObject eventToSendPlayer = new();
    /// <summary>Its events wait until the conversation ends with it.</summary>
    public bool activateWhenDialogClosed;
    /// <summary>Of the speaker.</summary>
    public bool activateRemoteTriggerSystem;
    public string remoteTriggerName = "";

    // ---- how it goes on

    public bool useNexLineButton = true;
    public bool isEndOfDialog;
    public bool changeToDialogInfoID;
    public int dialogInfoIDToActivate;
    public bool useRandomDialogInfoID, useRandomDialogRange;
    /// <summary>From x to y.</summary>
    public Vector2 randomDialogRange;
    public List<int> randomDialogIDList = new();

    /// <summary>Somebody outside is asked, and answers through the <see cref="dialogContentSystem"/>.</summary>
    public bool checkConditionForNextLine;
    public int dialogInfoIDToActivateOnConditionTrue, dialogInfoIDToActivateOnConditionFalse;
    public EventList eventToCheckConditionForNextLine = new();
    public bool useEventToSendPlayerToCondition;
    public eventParameters.eventToCallWithGameObject eventToSendPlayerToCondition = new();

    /// <summary>It is said once; whoever jumps to it later lands on <see cref="dialogInfoIDToJump"/>.</summary>
    public bool disableDialogAfterSelect;
    public int dialogInfoIDToJump;
    public bool dialogInfoDisabled;

    // ---- what is said next time, if the conversation ends here

    public bool setNextCompleteDialogID;
    public bool setNewCompleteDialogID;
    public int newCompleteDialogID;

    /// <summary>Seconds, for subtitles.</summary>
    public float delayToShowNextDialogLine = 5;
    public float delayToShowThisDialogLine;

    // ---- voice and gesture

    public bool useDialogLineSound;
    public AudioClip dialogLineSound;
    public AudioElement dialogLineAudioElement;
    public bool useAnimations;
    public string animationName = "";
    public float delayToPlayAnimation;
    public bool useDelayToDisableAnimation;
    public float delayToDisableAnimation;
    public bool animationUsedOnPlayer;
}

/// <summary>Something that the player can answer.</summary>
public class dialogLineInfo
{
    public string Name = "";
    public int ID;
    public string dialogLineContent = "";
    public int dialogInfoIDToActivate;
    public bool useRandomDialogInfoID, useRandomDialogRange;
    public Vector2 randomDialogRange;
    public List<int> randomDialogIDList = new();
    public bool activateRemoteTriggerSystem;
    public string remoteTriggerName = "";

    /// <summary>The one that shows it now.</summary>
    public Button dialogLineButton;
    public bool disableLineAfterSelect;
    public bool lineDisabled;

    // ---- only for players with a stat

    public bool useStatToShowLine;
    public string statName = "";
    /// <summary>At least <see cref="minStateValue"/>. Off: the flag must be <see cref="boolStateValue"/>.</summary>
    public bool statIsAmount;
    public float minStateValue;
    public bool boolStateValue;
    public bool answerNotAvailable;
    public string extraDialogLineContent = "";

    // ---- somebody outside is asked

    public bool checkConditionForNextLine;
    public int dialogInfoIDToActivateOnConditionTrue, dialogInfoIDToActivateOnConditionFalse;
    public EventList eventToCheckConditionForNextLine = new();
    public bool useEventToSendPlayerToCondition;
    public eventParameters.eventToCallWithGameObject eventToSendPlayerToCondition = new();
}
