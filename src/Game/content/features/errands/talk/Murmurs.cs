/*
 * Gives a passer-by a voice: a trigger sphere with its own device and talk, holding one murmur per
 * possible line. When a character enters the sphere, the device passes on the player and has the
 * talk check for a line to play; the event on that line leads to Speak. Speak decides whether this
 * is a good moment and starts the subtitle through Starter. The static nextWord is shared by all
 * passers-by, so one who speaks keeps the others quiet too.
 */
using static Game.Shell.AIData_Script;

namespace Game.Content;

/// <summary>What passers-by say half to themselves as the hero comes past: one of them at a time, and not all the time.</summary>
sealed class Murmurs : Component
{
    const float Earshot = 3.2f, QuietSeconds = 14;

    static readonly string[] shared =
    [
        "Is that a costume, or does he always dress like this?", "They swing over my house every night. Every night!",
        "The Market has fresh fish. Fresh enough.", "I used to take the bus. Then somebody drove it up a wall.",
        "They buried a chest in the Park, under crossed planks. It would take a good swing to get at it.",
        "Somebody should tidy up the Building Site.", "Nice day. Nobody has been thrown through a window yet.",
    ];
    static readonly string[] women =
        ["Eleven kilometres. Only nine to go.", "I left the stove on. Or was it the radio?", "He looked taller on the posters."];
    static readonly string[] men =
        ["My hat! No, wait. I have it on.", "In my day heroes took the stairs.", "One more meeting and I'll join a gang."];

    static float nextWord;

    /// <summary>
    /// A static field outlives the world it was set in. Left alone, an old value could silence
    /// everybody until the new world's clock had caught up with it.
    /// </summary>
    static Murmurs() => Host.ResetWithWorld(static () => nextWord = 0);

    public dialogContentSystem Talk;
    public externalDialogTriggerSystem Starter;

    public static void AddTo(SceneObject person, GenderType gender)
    {
        // The voice is a child of the person and so walks along with him, while its own layer
        // keeps the large sphere apart from his body.
        var voice = new SceneObject("Voice", person.Transform) { Layer = Layers.IgnoreRaycast };
        var reach = voice.AddComponent<SphereCollider>();
        reach.IsTrigger = true;
        reach.Radius = Earshot;
        reach.Notices = Masks.Characters;

        var (device, talk) = (voice.AddComponent<electronicDevice>(), voice.AddComponent<dialogContentSystem>());
        talk.dialogContentID = -1;
        talk.dialogOwner = person;
        var murmurs = voice.AddComponent<Murmurs>();
        murmurs.Talk = talk;
        murmurs.Starter = voice.AddComponent<externalDialogTriggerSystem>();
        murmurs.Starter.mainDialogContentSystem = talk;
        murmurs.Starter.mainElectronicDevice = device;

        // Besides passing on the player, the device has to react to entering alone, without a key
        // press; activateEventOnTriggerEnter is what the talker set up in Townsfolk does not have.
        device.useOnlyForTrigger = device.sendCurrentPlayerOnEvent = device.activateEventOnTriggerEnter = true;
        device.setCurrentPlayerEvent.Bind(talk, static (talk, player) => talk.setCurrentPlayer(player));
        device.triggerEnterEvent.Bind(talk, static talk => talk.checkIfPlayDialogWhenPlayerEnters());
        device.functionToUseDevice.Bind(talk, static talk => talk.activateDialog());

        // Seven shared lines and three by gender make ten for each person. Whoever is not female
        // gets the men's lines.
        foreach (var line in (string[])[.. shared, .. gender == GenderType.female ? women : men])
        {
            var murmur = Conversation.Murmur("Passer-by", line);
            murmur.playDialogWhenPlayerEnters = true;
            murmur.eventToPlayDialogWhenPlayerEnters.Bind(murmurs, static murmurs => murmurs.Speak());
            talk.completeDialogInfoList.Add(murmur);
        }
        // Comes after the loop, since the translated copies are made from the lines in the list.
        Conversation.Translate(talk);
    }

    /// <summary>
    /// The line is drawn on enabling, not at each meeting; Speak plays whatever is chosen by then.
    /// </summary>
    protected override void OnEnable() => Talk.setCompleteDialogIndex(Chance.Range(0, Talk.completeDialogInfoList.Count));

    void Speak()
    {
        // The test for a player has to stay before GetComponent, which needs one. In mission mode
        // nobody murmurs.
        if (ModeSelection.modeNumber == ModeSelection.MissionMode || !Talk.currentPlayer) return;
        var ears = Talk.currentPlayer.GetComponent<playerComponentsManager>();
        if (Time.Now < nextWord || ears.mainDialogSystem.dialogActive || ears.mainPlayerController.playerMenuActive) return;
        // Set only once all tests are passed, so a refused attempt costs no waiting time. A word
        // at second 100 keeps everyone quiet until 114.
        nextWord = Time.Now + QuietSeconds;
        Starter.activateDialogToPlayer(Talk.currentPlayer);
    }
}
