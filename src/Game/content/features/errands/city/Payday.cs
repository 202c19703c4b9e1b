namespace Game.Content;

/// <summary>
/// Somebody, or a board, with an errand to give and a reward to pay out. A turning "!" tells so from afar, and once the errand is done
/// a mark leads back.
/// </summary>
sealed class Payday : Component
{
    const float SecondsBetweenLooks = 0.5f;

    public objectiveEventSystem Mission;
    public mapObjectInformation Mark, Icon;
    public SceneObject Sign;

    /// <param name="signHeight">0 for one who has a sign already.</param>
    public static void Add(Errand errand, SceneObject payer, float signHeight = 0)
    {
        var payday = payer.AddComponent<Payday>();
        (payday.Mission, payday.Mark) = (errand.Mission, MapMarkers.AddObjective(payer));
        if (signHeight == 0) return;
        payday.Sign = TurningSign.Put(payer.Transform, signHeight);
        payday.Icon = MapMarkers.Add(payer, MapIcons.Errands, payer.Name, "Has an errand for you.");
    }

    protected override void OnStart() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        var aMoment = Wait.Seconds(SecondsBetweenLooks);
        var marked = false;
        // what had failed before a saved game was left is offered again
        if (!Mission.objectiveInProcess && !Mission.objectiveComplete) Mission.setMissionAcceptedState(false);
        while (!Mission.rewardsObtained)
        {
            if (Sign) Sign.SetActive(!Mission.objectiveInProcess);
            if (Mission.objectiveComplete != marked)
            {
                marked = true;
                Mark.createMapIconInfo();
            }
            yield return aMoment;
        }
        if (marked) Mark.removeMapObject();
        if (Sign) Sign.SetActive(false);
        if (Icon) Icon.removeMapObject();
    }
}

/// <summary>A "!" that turns, above whoever has an errand.</summary>
sealed class TurningSign : Component
{
    public static SceneObject Put(Transform owner, float height)
    {
        var sign = new Site("Errand Sign", Vector3.Zero, owner).Letters("!", new(0, height, 0), 0, size: 0.8f, Theme.Accent).SceneObject;
        sign.AddComponent<TurningSign>();
        return sign;
    }

    protected override void OnFrame() => Transform.LocalEulerAngles = new(0, Time.Now * 90 % 360, 0);
}
