using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class CityErrandTests : HeroInCity
{
    static objectiveEventSystem Errand(string name) =>
        SceneObject.FindComponents<objectiveEventSystem>().First(errand => errand.generalObjectiveName == name);

    [Fact]
    public void The_van_stops_in_any_order_and_no_other_car_counts()
    {
        var errand = Errand("Hot Wheels");
        errand.startObjective();
        Assert.False(errand.objectiveInProcess);
        Hub.mainPlayerExperienceSystem.getExperienceAmount(300);
        foreach (var (car, stops) in new[] { ("Saloon", 0), ("Van", 3) })
        {
            Character.Move(Hub, Spot.Find("Beside The " + car).Transform);
            Host.Run(1);
            Tap(Key.E);
            RunUntil(() => Hero.driving, 3);
            errand.startObjective();
            foreach (var stop in Enumerable.Reverse(SceneObject.FindComponent<HotWheels>().Stops))
            {
                Hub.mainUsingDevicesSystem.currentVehicle.Transform.Position = stop.Position + Vector3.UnitY * 0.4f;
                Host.Run(0.1f);
            }
            Assert.Equal((stops, stops == 3), (errand.currentSubObjectiveIndex, errand.isObjectiveComplete()));
            Host.Run(2);
            Hub.mainUsingDevicesSystem.useDevice();
            RunUntil(() => !Hero.driving, 3);
        }
    }

    [Theory]
    [InlineData("An old man misses it."), InlineData("I'll buy it for 25 $."), InlineData("Hand it over")]
    public void The_watch_comes_back_for_words_for_money_or_after_a_beating(string answer)
    {
        var (errand, talk) = (Errand("Sticky Fingers"), Hub.mainDialogSystem);
        Hub.mainPlayerStatsSystem.increasePlayerStat(ErrandsFeature.Persuasion, 1);
        Hub.mainCurrencySystem.increaseTotalMoneyAmount(30);
        errand.startObjective();
        var slip = SceneObject.Find("Slip").GetComponentInChildren<characterDialogContentSystem>();
        Character.Move(Hub, slip.Transform);
        Hub.Transform.Position += Vector3.UnitX;
        Host.Run(0.2f);
        Hub.mainUsingDevicesSystem.useCurrentDevice(slip.mainElectronicDevice.SceneObject);
        talk.setNextDialog();
        talk.setDialogContentAnswer(talk.dialogPanelInfoList.Find(place => place.dialogOptionText.Content.StartsWith(answer))
            .dialogOptionButton);
        talk.closeDialog();
        Host.Run(0.5f);
        if (answer.StartsWith("Hand"))
        {
            Assert.False(errand.isObjectiveComplete());
            SceneObject.Find("Thief").GetComponentInChildren<health>().killByButton();
            Host.Run(0.2f);
        }
        Assert.True(errand.isObjectiveComplete());
        Assert.Equal(answer.Contains('$') ? 5 : 30, Hub.mainCurrencySystem.currentMoneyAmount);
        Assert.Equal(2, SceneObject.Find("Otto").GetComponent<characterDialogContentSystem>().mainDialogContentSystem.currentDialogIndex);
    }
}
