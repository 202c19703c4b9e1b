namespace Game.Content;

/// <summary>Walls, ledges, ropes, beams, rails, ladders and slides.</summary>
public sealed class ClimbingFeature : Feature
{
    public override void AddClips()
    {
        ClimbMoves.Add();
        BalanceMoves.Add();
    }

    public override void AddStates(HumanController animator) => new ClimbStates(animator).Add();

    /// <summary>The modes need little but the body, and many parts of others: so they are made when all of those are there.</summary>
    public override void Wire(Character character)
    {
        HeroWalls.AddTo(character);
        HeroLedges.AddTo(character);
        HeroLines.AddTo(character);
        ClimbWish.AddTo(character);
    }

    public override void Bind(Character player, Bindings controls)
    {
        controls.Hold("Movement/Crouch", player.Get<freeClimbSystem>(), static (climb, held) => climb.inputSetSlideDownState(held));
        controls.Press("Movement/Jump", player.Hub.mainClimbLedgeSystem, static ledge => ledge.inputJumpOnHoldLedge());
        controls.Press("World/Activate Device", player.Get<ClimbWish>(), static wish => wish.HoldOnOrLetGo());
    }

    public override void AddHud(Character player, Hud hud) => HeroLedges.AddIcon(player);

    public override void Furnish(CityPlan city)
    {
        ClimbingGrounds.FurnishRooftops(city.SiteOf(Places.Rooftops));
        ClimbingGrounds.FurnishBuildingSite(city.SiteOf(Places.BuildingSite));
        ClimbingGrounds.FurnishAvenue(city.SiteOf(Places.Avenue));
    }

    /// <summary>A mode that may follow any other, with the character's parts.</summary>
    internal static T Mode<T>(Character character, string name) where T : traversalMode, new()
    {
        var mode = TravelFeature.Mode<T>(character.Hub, name);
        mode.externalControllerJumpEnabled = true;
        mode.mainPlayerController = character.Controller;
        mode.playerTransform = character.Body.Transform;
        mode.mainRigidbody = character.Controller.mainRigidbody;
        mode.mainAnimator = character.Animator;
        mode.mainPlayerCamera = character.View;
        mode.playerCameraTransform = character.View.playerCameraTransform;
        mode.mainPlayerWeaponsManager = character.Hub.mainPlayerWeaponsManager;
        mode.mainHeadTrack = character.Hub.mainHeadTrack;
        if (mode is carryingMode carrying) carrying.inputLerpSpeed = 0.07f;
        if (mode is armedMode armed) armed.raycastLayermask = Masks.Scenery;
        return mode;
    }

    internal static Transform Marker(string name, Transform parent, Vector3 place, Vector3 angles = default)
    {
        var marker = new SceneObject(name, parent).Transform;
        marker.SetLocalPositionAndRotation(place, Quaternion.Euler(angles));
        return marker;
    }
}
