namespace Game.Content;

/// <summary>The hero's dash: four metres in a blink, to where the stick points.</summary>
public static class HeroDash
{
    public const int OnFoot = 0, InFlight = 1;

    public static dashSystem AddTo(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var dash = hub.SceneObject.AddComponent<dashSystem>();
        dash.mainPlayerController = hero;
        dash.playerInput = hub.mainPlayerInputManager;
        dash.mainPlayerCamera = hub.mainPlayerCamera;

        dash.useDashCoolDown = true;
        dash.dashCoolDownTime = 0.7f;
        dash.maxTimeBetweenInputPress = 0.2f;

        dash.dashDuration = 0.25f;
        dash.dashSpeed = 3;
        dash.onlyDashOnGround = true;

        dash.useDashOnThirdPerson = true;
        var burst = hub.SceneObject.AddComponent<Burst>();
        burst.Hero = hero;
        burst.Dash = dash;
        burst.View = hub.mainPlayerCamera;
        const float inFlight = 30;
        Add("On Foot", OnFoot, 17);
        Add("In Flight", InFlight, inFlight);
        dash.eventOnDashOnFirstPerson.Bind(burst, static burst => burst.GoAsHeSees(inFlight));
        return dash;

        // the burst knows the stick better than eight sides do
        void Add(string name, int number, float speed)
        {
            var entry = new dashInfo
            {
                Name = name, dashID = number, dashDurationOnThirdPerson = Burst.Seconds,
                useGeneralEventOnDashOnThirdPerson = true
            };
            entry.generalEventOnDashOnThirdPerson.Bind(burst, speed, static (burst, speed) => burst.Go(speed));
            dash.dashInfoList.Add(entry);
        }
    }
}
