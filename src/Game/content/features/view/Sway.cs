using static Zelmar.headBob;

namespace Game.Content;

/// <summary>How the hero's eyes move with his steps. Little enough to aim by, and not at all from behind.</summary>
static class Sway
{
    public static void AddTo(Character player)
    {
        var head = player.View.mainCamera.SceneObject.AddComponent<headBob>();
        player.Hub.mainHeadBob = player.View.headBobManager = player.Controller.headBobManager = head;
        head.playerControllerManager = player.Controller;
        head.playerCameraManager = player.View;
        player.Controller.updateHeadbobState = head.headBobEnabled = head.externalShakeEnabled = head.useDynamicIdle = true;
        head.currentState = "Static Idle";
        head.staticIdleName = "Static Idle";
        head.dynamicIdleName = "Dynamic Idle";
        head.externalForceStateName = "External Force";
        head.externalShakeInfoList = CameraShakes.All();
        head.timeToActiveDynamicIdle = 4;
        head.resetSpeed = 8;
        head.jumpStartMaxIncrease = new(1.5f, 0, 0);
        head.jumpStartSpeed = 7;
        head.jumpEndMaxDecrease = new(2.5f, 0, 0);
        head.jumpEndSpeed = 12;
        head.jumpResetSpeed = 5;

        head.bobStatesList =
        [
            Steps("Static Idle", perSecond: 0, metres: 0, degrees: 0),
            Steps("Dynamic Idle", perSecond: 0.25f, metres: 0.006f, degrees: 0.15f),
            Steps("Walking", perSecond: 2.4f, metres: 0.022f, degrees: 0.25f),
            Steps("Running", perSecond: 3.2f, metres: 0.04f, degrees: 0.55f),
            Steps("Crouching", perSecond: 1.7f, metres: 0.014f, degrees: 0.3f),
            Steps("Run Crouching", perSecond: 2.5f, metres: 0.022f, degrees: 0.4f),
            Steps("Air", perSecond: 0, metres: 0, degrees: 0),
            Steps("Jump Start", perSecond: 0, metres: 0, degrees: 0),
            Steps("Jump End", perSecond: 0, metres: 0, degrees: 0),
            Tremble("Sprint Shake", degrees: 0.15f),
            Tremble("Shaking", degrees: 0.3f),
            Tremble("High Shaking", degrees: 0.6f),
            new() { Name = head.externalForceStateName, enableBobIn = viewTypes.both },
        ];
    }

    /// <summary>Down with every step, and to one side with every other.</summary>
    static bobStates Steps(string name, float perSecond, float metres, float degrees)
    {
        var beat = perSecond * MathF.Tau;
        return new()
        {
            Name = name, bobTransformStyle = bobTransformType.both, enableBobIn = viewTypes.firstPerson,
            posAmount = new(metres * 0.7f, metres, 0), posSpeed = new(beat / 2, beat, 0), posSmooth = 18,
            eulAmount = new(degrees / 2, 0, degrees), eulSpeed = new(beat, 0, beat / 2), eulSmooth = 14,
        };
    }

    static bobStates Tremble(string name, float degrees) => new()
    {
        Name = name, bobTransformStyle = bobTransformType.onlyRotation, enableBobIn = viewTypes.both,
        eulAmount = new(degrees), eulSpeed = new(31, 23, 17), eulSmooth = 20,
    };
}
