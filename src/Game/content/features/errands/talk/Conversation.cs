/*
 * Turns short Say and Answer records into the dialog data that dialogContentSystem plays. Write
 * makes a conversation with answers and jumps, where each id is resolved to the place of its line
 * in the array, and Murmur makes plain subtitles that are timed by their length. Translate then
 * gives a talk one set of texts per language, through phrasebooks that are loaded on first use and
 * kept in a static dictionary.
 */
using ZLM.Localization;

namespace Game.Content;

/// <summary>Makes talks out of lines, and brings their texts into every language.</summary>
public static class Conversation
{
    public const string Goodbye = "Goodbye.";

    /// <summary>In the panel at the bottom of the screen, while the hero stands and listens.</summary>
    public static completeDialogInfo Write(string speaker, params Say[] lines)
    {
        var dialog = new completeDialogInfo { playDialogsAutomatically = false };
        // The count before adding is the place the new line will get, so a line's ID equals its
        // index in both lists. PlaceOf relies on this, and skipping or reordering lines here would
        // send jumps to the wrong line.
        foreach (var line in lines) dialog.dialogInfoList.Add(Make(speaker, line, dialog.dialogInfoList.Count, PlaceOf));
        return dialog;

        int PlaceOf(string id)
        {
            // The first match wins, so of two lines with the same Id the later one cannot be
            // reached by it. An id that no line has throws while the conversation is being built,
            // not when the hero gets there.
            var place = Array.FindIndex(lines, line => line.Id == id);
            return place >= 0 ? place : throw WiringException.Unknown("line", id);
        }
    }

    static dialogInfo Make(string speaker, Say line, int place, Func<string, int> placeOf)
    {
        var made = new dialogInfo
        {
            ID = place,
            Name = line.Id ?? "",
            dialogOwnerName = speaker,
            dialogContent = line.Text,
            useAnimations = true,
            animationName = line.Gesture,
            isEndOfDialog = line.Ends,
            useNexLineButton = line.Answers.Length == 0,
            changeToDialogInfoID = line.Then.Length > 0,
        };
        // One target is a fixed jump, and several become a list to draw from. With none, both
        // settings stay untouched and changeToDialogInfoID is false.
        if (line.Then.Length == 1) made.dialogInfoIDToActivate = placeOf(line.Then[0]);
        else if (line.Then.Length > 1)
        {
            made.useRandomDialogInfoID = true;
            made.randomDialogIDList = [.. line.Then.Select(placeOf)];
        }
        if (line.Once != null)
        {
            made.disableDialogAfterSelect = true;
            made.dialogInfoIDToJump = placeOf(line.Once);
        }

        foreach (var answer in line.Answers)
        {
            made.dialogLineInfoList.Add(new()
            {
                ID = made.dialogLineInfoList.Count,
                dialogLineContent = answer.Text,
                dialogInfoIDToActivate = placeOf(answer.To),
                disableLineAfterSelect = answer.Once,
            });
            // This has to come after the answer is in the list with its target set, because
            // AddQuestion copies that target. With To at place 4 and Otherwise at place 7, a yes
            // leads to 4 and a no to 7.
            if (answer.Otherwise != null) AddQuestion(made.dialogLineInfoList[^1], placeOf(answer.Otherwise));
            answer.Does?.Invoke(made.dialogLineInfoList[^1]);
        }
        // Runs last, so the caller's action sees the finished line with its answers and can
        // override what was set above.
        line.Does?.Invoke(made);
        return made;
    }

    static void AddQuestion(dialogLineInfo answer, int otherwise)
    {
        answer.checkConditionForNextLine = answer.useEventToSendPlayerToCondition = true;
        answer.dialogInfoIDToActivateOnConditionTrue = answer.dialogInfoIDToActivate;
        answer.dialogInfoIDToActivateOnConditionFalse = otherwise;
    }

    /// <summary>As subtitles, letter by letter, until the hero has walked on.</summary>
    public static completeDialogInfo Murmur(string speaker, params string[] lines) => new()
    {
        playDialogWithoutPausingPlayerActions = true,
        showDialogLineLetterByLetter = true,
        stopDialogIfPlayerDistanceTooFar = true,
        maxDistanceToStopDialog = 7,
        dialogInfoList = [.. lines.Select(line => new dialogInfo
        {
            dialogOwnerName = speaker, dialogContent = line, delayToShowNextDialogLine = 2.5f + line.Length * 0.05f,
        })],
    };

    // ---- languages

    static readonly Dictionary<string, Phrasebook> books = [];

    /// <summary>Letters that appear one by one cannot be looked up: the talk has to know its texts in every language.</summary>
    public static void Translate(dialogContentSystem talk)
    {
        talk.useDialogContentTemplate = true;
        talk.mainDialogContentTemplate = new();
        // Makes one template per language, in the order of Languages.Names. The texts are taken
        // from the talk as it is now, so fill its list first, as Murmurs does.
        talk.mainDialogContentTemplate.completeDialogInfoTemplateList =
            [.. Languages.Names.Select(language => talk.copyTexts(language, text => BookOf(language).Translate(text)))];
    }

    static Phrasebook BookOf(string language)
    {
        if (books.TryGetValue(language, out var known)) return known;
        // Reached only for a language not asked for before. The table file is read again for each
        // new language, and the resulting book serves all later talks.
        var loader = new localizationFileLoader();
        loader.loadFile(Languages.TableName, useResourcesPath: true);
        return books[language] = new(loader.GetDictionaryValues(language));
    }
}
