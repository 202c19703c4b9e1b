namespace Game.Content;

/// <summary>
/// Somebody, or a board, with an errand to give and a reward to pay out. A turning "!" tells so from afar, and once the errand is done
/// a mark leads back.
/// </summary>
sealed class ErrandGiver : Component
{
    const float SecondsBetweenLooks = 0.5f;

    public objectiveEventSystem Mission;
    public mapObjectInformation Mark, Icon;
    public SceneObject Sign;

    /// <param name="signHeight">0 for one who has a sign already.</param>
    public static void Add(Errand errand, SceneObject giver, float signHeight = 0)
    {
        var made = giver.AddComponent<ErrandGiver>();
        made.Mission = errand.Mission;
        made.Mark = MapMarkers.AddGoal(giver, MapIcons.Reward, MapIcons.Reward, "You have earned something here.");
        if (signHeight == 0) return;
        made.Sign = TurningSign.Put(giver.Transform, signHeight);
        made.Icon = MapMarkers.Add(giver, MapIcons.Errands, giver.Name, "Has an errand for you.");
    }

    protected override void OnStart() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        var aMoment = Wait.Seconds(SecondsBetweenLooks);
        var (offered, marked) = (true, false);
        // an errand that had failed when the game was saved is offered again
        if (!Mission.objectiveInProcess && !Mission.objectiveComplete) Mission.setMissionAcceptedState(false);
        yield return null; // by then the icon has been made
        while (!Mission.rewardsObtained)
        {
            if (Sign) Sign.SetActive(!Mission.objectiveInProcess);
            if (Icon && offered == (Mission.objectiveInProcess || Mission.objectiveComplete))
            {
                offered = !offered;
                if (offered) Icon.createMapIconInfo();
                else Icon.removeMapObject();
            }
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
