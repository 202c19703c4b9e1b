namespace Game.Content;

/// <summary>An empty log tells where errands are to be had, instead of offering to start none.</summary>
sealed class NoErrandsYet : Component
{
    public objectiveLogSystem Log;
    public Text Hint;
    public List<SceneObject> Controls = [];

    public static void AddTo(RectTransform screen, objectiveLogSystem log, ErrandRows rows)
    {
        var empty = screen.SceneObject.AddComponent<NoErrandsYet>();
        empty.Log = log;
        empty.Hint = Interface.Text("No errands yet. Notice boards at the Market, the Garage and the Building Site have some.", screen,
            default, anchor: TextAnchor.MiddleCentre);
        empty.Hint.RectTransform.Pin(Widgets.Middle, default, new(1100, 120)); // German is longer
        empty.Controls.Add(rows.List.GetComponentInParent<ScrollView>().SceneObject);
        foreach (var plate in new[] { log.cancelObjectiveButtonImage, log.activeObjectiveButtonImage })
            empty.Controls.Add(plate.Transform.Parent.SceneObject);
    }

    protected override void OnEnable()
    {
        if (!Log) return;
        var isEmpty = Log.objectiveSlotInfoList.Count == 0;
        Hint.Enabled = isEmpty;
        foreach (var control in Controls) control.SetActive(!isEmpty);
    }
}
