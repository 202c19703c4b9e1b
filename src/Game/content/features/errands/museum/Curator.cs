namespace Game.Content;

/// <summary>She waits in the foyer, and leaves the thieves to others.</summary>
static class Curator
{
    const string Name = "Curator";

    /// <summary>Her conversations follow the evening: before, during, with the Star, after.</summary>
    public static dialogContentSystem AddTo(MuseumPlan museum, objectiveEventSystem wayUp, objectiveEventSystem prize)
    {
        var talk = Townsfolk.Add(museum.SiteOf(Rooms.Foyer), new(2.6f, 0, -1.2f), 225, Name, CityLooks.Curator);
        talk.completeDialogInfoList =
        [
            Conversation.Write(Name,
                new Say("We are closed! Oh, it's you. Thank goodness.") { Gesture = TalkMoves.Wave },
                new Say("There are thieves in my museum, and they want the Night Star. It lies upstairs, in the vault.")
                {
                    Id = "ask",
                    Gesture = TalkMoves.Plead,
                    Answers =
                    [
                        new("I'll get there first.", "yes"),
                        new("How do I get up there?", "how") { Once = true },
                        new(Conversation.Goodbye, "no"),
                    ],
                },
                new Say("Every door is locked at night. Look for a red lamp above it, and then for what belongs to it.")
                {
                    Id = "how", Then = ["ask"],
                },
                new Say("Begin in the porter's office, behind me. He never could keep a password to himself.")
                {
                    Id = "yes",
                    Ends = true,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = true;
                        line.eventOnDialog.Bind(wayUp, static mission => mission.startObjective());
                    },
                },
                new Say("Then I shall stand here and worry.") { Id = "no", Ends = true, Gesture = TalkMoves.Fold }),
            Conversation.Write(Name,
                new Say("Red lamps are locked, blue ones are open. And please don't break anything older than me.")
                {
                    Ends = true, Gesture = TalkMoves.Point,
                }),
            Conversation.Write(Name,
                new Say("The Star! And hardly a fingerprint on it.") { Gesture = TalkMoves.Plead },
                new Say("I'll lock it away where nobody looks: with the lost umbrellas. This is for you.")
                {
                    Ends = true,
                    Does = line =>
                    {
                        line.activateWhenDialogClosed = line.useEventToSendPlayer = true;
                        line.eventToSendPlayer.Bind(prize, static (prize, hero) =>
                        {
                            hero.GetComponent<playerComponentsManager>().mainInventoryManager
                                .removeObjectAmountFromInventoryByName(NightStar.Item, 1);
                            prize.addSubObjectiveComplete(prize.objectiveInfoList[^1].Name);
                        });
                    },
                }),
            Conversation.Write(Name,
                new Say("Come back by day some time. There is cake.") { Ends = true, Gesture = TalkMoves.Wave }),
        ];
        Conversation.Translate(talk);
        return talk;
    }
}
