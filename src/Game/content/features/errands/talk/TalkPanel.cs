/*
 * Builds the widgets for talking and hands them to the player's dialogSystem, which fills and
 * shows them. AddTo makes a menu screen for face-to-face talks, with the spoken line at the bottom
 * and the answers above it on the right, and an Attention component that is given the talk, the
 * hero and a view point. Subtitles are put in the HUD instead of that screen, so they can be seen
 * while it is closed. The buttons call back into the dialogSystem or Attention.
 */
namespace Game.Content;

/// <summary>The panel in which people speak to the hero, and the subtitles of those who only speak in passing.</summary>
static class TalkPanel
{
    public const string Name = "Dialog";
    const float Width = 1180, LineHeight = 196, AnswerWidth = 640, AnswerHeight = 66, MostAnswers = 5;
    static readonly Vector2 bottom = new(0.5f, 0);

    public static void AddTo(Character player, Hud hud)
    {
        var talk = player.Hub.mainDialogSystem;
        // Gives the menu a way to close the talk, by the same call as the Goodbye button.
        GameMenu.Register(player, Name, talk, static talk => talk.closeDialog());
        var screen = GameMenu.Screen(hud, Name);
        talk.dialogPanel = screen.SceneObject;
        var attention = screen.SceneObject.AddComponent<Attention>();
        attention.Talk = talk;
        attention.Hero = player.Hub;
        // An empty object under the hero's root, so the view point moves along with him.
        attention.ViewPoint = new SceneObject("Talk View", player.Root.Transform).Transform;

        AddLine(talk, screen);
        AddAnswers(talk, attention, screen);
        AddSubtitles(talk, hud);
        talk.regularAnswerColor = Theme.Ink;
        talk.availableAnswerColor = Theme.Good;
        talk.notAvailableAnswerColor = Theme.Danger;
    }

    static void AddLine(dialogSystem talk, RectTransform screen)
    {
        var window = Interface.Panel("Line", screen, default).RectTransform.Pin(bottom, new(0, 56), new(Width, LineHeight));
        var name = talk.currentDialogOwnerNameText = Interface.Text("", window, default);
        name.RectTransform.Pin(new(0, 1), new(32, -18), new(600, 36));
        name.Bold = true;
        name.Color = Theme.Accent;
        name.AsWritten = true;

        talk.dialogContentWithoutOptions = Interface.Rectangle("Without Answers", window).Stretch().SceneObject;
        talk.dialogContentWithOptions = Interface.Rectangle("With Answers", window).Stretch().SceneObject;
        // The 250 on the right keeps the text clear of the button, which is 190 wide and 24 from
        // the edge and so takes up 214. The 62 at the top leaves room for the name, which ends 54
        // below the edge.
        talk.mainLineTextWithoutOptions = Interface.Rectangle("Place", talk.dialogContentWithoutOptions.Transform).Stretch(32, 20, 250, 62);
        // Here 32 on the right is enough, because Conversation turns the next button off for a
        // line with answers.
        talk.mainLineTextWithOptions = Interface.Rectangle("Place", talk.dialogContentWithOptions.Transform).Stretch(32, 20, 32, 62);
        var line = talk.mainLineText = Interface.Text("", talk.mainLineTextWithoutOptions, default, Theme.Body, TextAnchor.UpperLeft);
        line.RectTransform.Stretch();
        // The talk supplies this text already in the right language, through
        // Conversation.Translate. The same flag is set on the other texts that the dialogSystem
        // fills, but not on the fixed button labels.
        line.AsWritten = true;

        talk.nextLineButton = Button("Next", static talk => talk.setNextDialog());
        talk.closeDialogButton = Button("Goodbye", static talk => talk.closeDialog());

        SceneObject Button(string label, Action<dialogSystem> call)
        {
            var button = Interface.Button(label, window, default, primary: true);
            // Next and Goodbye are pinned to the same place, so only one of them can be on show at
            // a time.
            button.RectTransform.Pin(new(1, 0), new(-24, 22), new(190, Theme.RowHeight));
            button.OnClick.Bind(talk, call);
            return button.SceneObject;
        }
    }

    static void AddAnswers(dialogSystem talk, Attention attention, RectTransform screen)
    {
        // Five answers of 66 with four gaps between them, 330 plus the gaps. Further answers have
        // to be scrolled to.
        const float high = AnswerHeight * MostAnswers + Theme.Gap * (MostAnswers - 1);
        // beside the two who talk, not before their faces
        var above = new Vector2(-Theme.Margin, 56 + LineHeight + Theme.Gap);
        // The height in above starts from 56, the same 56 by which AddLine lifts its window: 56 +
        // 196 = 252, plus a gap. Move both together, or the answers will overlap the line.
        var panel = talk.dialogOptionsPanelRectTransform =
            Interface.Rectangle("Answers", screen).Pin(new(1, 0), above, new(AnswerWidth, high));
        talk.dialogOptionsPanel = panel.SceneObject;
        var list = talk.dialogOptionsScrollRect = Interface.ScrollList("List", panel, default);
        talk.dialogOptionsScrollRectRectTransform = ((RectTransform)list.Transform).Pin(new(1, 0), default, new(AnswerWidth, high));
        talk.dialogOptionsParent = list.Content;

        var answer = Interface.Button("Answer", list.Content, new(0, AnswerHeight));
        var text = answer.GetComponentInChildren<Text>();
        text.RectTransform.Stretch(left: 24, bottom: 2, right: 24, top: 2);
        text.Anchor = TextAnchor.MiddleLeft;
        text.AsWritten = true;
        // The button passes itself along, so that Attention can tell which answer was pressed.
        answer.OnClick.Bind(attention, answer, static (attention, answer) => attention.Answer(answer));
        talk.dialogOptionTemplate = answer.SceneObject;
        // This row is only the pattern for answers. It is switched off so that it doesn't stand in
        // the list as an empty one.
        answer.SceneObject.SetActive(false);
    }

    static void AddSubtitles(dialogSystem talk, Hud hud)
    {
        var room = hud.Piece(Hud.Region.BottomCentre, "Subtitles", new(980, 84), rank: -20);
        room.Plate(Theme.Panel.WithAlpha(0.6f), Theme.Radius);
        talk.simpleDialogContent = room.SceneObject;
        talk.simpleDialogText = Interface.Text("", room, default, Theme.Body, TextAnchor.MiddleCentre);
        talk.simpleDialogText.RectTransform.Stretch(left: 20, right: 20);
        talk.simpleDialogText.AsWritten = true;
        // Hidden until there is something to say, or the empty plate would stay on the screen.
        room.SceneObject.SetActive(false);
    }
}
