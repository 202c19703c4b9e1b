/*
 * Runs a talk as subtitles while the player goes on playing. playDialogWithoutPausingPlayer starts
 * before the first line, and playNextDialogWithoutPausingPlayer moves one on, stops the running
 * routine and starts playLine for the new line, or closes the talk after the last. One routine
 * field holds whatever is going on, so a line that is appearing and a wait for the next one
 * replace each other.
 */
using System.Text.RegularExpressions;

namespace Zelmar;

/// <summary>Talks that leave the player his freedom: one line after the other, at once or bit by bit.</summary>
public partial class dialogSystem
{
    const float pauseAfterMark = 0.1f;

    public SceneObject simpleDialogContent;
    public Text simpleDialogText;

    /// <summary>The line is still appearing.</summary>
    public bool textingShowingPartByPart;
    public string currentDialogLine = "";

    Routine subtitles;

    /// <summary>
    /// Splits behind the mark and keeps it: "Well, come in." gives "Well,", " come in." and an
    /// empty end; playLine trims the pieces and drops empty ones.
    /// </summary>
    [GeneratedRegex("(?<=[.,;])")]
    private static partial Regex afterMark { get; }

    /// <summary>From the first line.</summary>
    public void playDialogWithoutPausingPlayer()
    {
        currentDialogContentIndex = -1;
        playDialogWithoutPausingPlayerOneByOne();
    }

    public void playDialogWithoutPausingPlayerOneByOne()
    {
        dialogInProcess = true;
        currentDialogContentSystem.setDialogInProcessState(true);
        playNextDialogWithoutPausingPlayer();
    }

    public void playNextDialogWithoutPausingPlayer()
    {
        if (!dialogInProcess) return;
        stopPlayDialogWithoutPausingPlayerCoroutine();
        currentDialogContentIndex++;
        if (currentDialogContentIndex >= currentDialogInfoList.Count) closeDialog();
        else subtitles = StartRoutine(playLine(shownLine));
    }

    /// <summary>How a line appears is the talk's own choice.</summary>
    public void playNextDialogWithoutPausingPlayerShowingDialogLinePartByPart() => playNextDialogWithoutPausingPlayer();

    public void stopPlayDialogWithoutPausingPlayerCoroutine() => StopRoutine(subtitles);

    IEnumerator playLine(dialogInfo line)
    {
        if (line.delayToShowThisDialogLine > 0) yield return Wait.Seconds(line.delayToShowThisDialogLine);
        updateDialogContent();
        // An event of the line may have ended the talk or moved it on.
        if (!dialogInProcess || shownLine != line) yield break;

        var started = Time.Now;
        currentDialogLine = lineText;
        if (showDialogLineWordByWord || showDialogLineLetterByLetter)
        {
            textingShowingPartByPart = true;
            // The pieces end at punctuation marks, not at spaces, and dialogLineWordSpeed is the
            // wait in seconds after each piece.
            if (showDialogLineWordByWord)
                yield return reveal(afterMark.Split(currentDialogLine).Select(static part => part.Trim()).Where(static part => part != ""),
                    between: " ", currentCompleteDialogInfo.dialogLineWordSpeed);
            if (showDialogLineLetterByLetter)
                yield return reveal(currentDialogLine.Select(static letter => letter.ToString()), between: "",
                    currentCompleteDialogInfo.dialogLineLetterSpeed);
            completeLine();
            if (currentDialogLine != "" && ".,;".Contains(currentDialogLine[^1])) yield return Wait.Seconds(pauseAfterMark);
        }
        // The time spent on showing counts: of 5 seconds, 3 used leave 2, and 6 used leave -1,
        // which means no wait.
        if (playDialogsAutomatically) yield return waitForNext(line.delayToShowNextDialogLine - (Time.Now - started));
    }

    IEnumerator reveal(IEnumerable<string> parts, string between, float secondsEach)
    {
        var shown = $"{speaker}:";
        // One space follows the colon; after that the caller's separator applies, so the letters
        // of "Hi" give "Ann: H" and then "Ann: Hi".
        var gap = " ";
        foreach (var part in parts)
        {
            shown += gap + part;
            gap = between;
            missionTexts.writeAsIs(simpleDialogText, shown);
            yield return Wait.Seconds(secondsEach);
        }
    }

    IEnumerator waitForNext(float seconds)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        playNextDialogWithoutPausingPlayer();
    }

    void completeLine()
    {
        textingShowingPartByPart = false;
        missionTexts.writeAsIs(simpleDialogText, $"{speaker}: {currentDialogLine}");
    }

    /// <summary>The first press completes a line that is still appearing.</summary>
    void hurrySubtitles()
    {
        if (!dialogInProcess) return;
        if (!textingShowingPartByPart || !showFullDialogLineOnInputIfTextPartByPart)
        {
            textingShowingPartByPart = false;
            playNextDialogWithoutPausingPlayer();
            return;
        }
        stopPlayDialogWithoutPausingPlayerCoroutine();
        completeLine();
        // The stopped routine took its wait with it, so a new one is needed. It waits the full
        // delay, counted from the press.
        if (playDialogsAutomatically) subtitles = StartRoutine(waitForNext(shownLine.delayToShowNextDialogLine));
    }
}
