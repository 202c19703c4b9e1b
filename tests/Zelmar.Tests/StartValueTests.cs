namespace Zelmar.Tests;

/// <summary>What stands in the scene is given its settings after it was created, and returns to those.</summary>
public class StartValueTests
{
    /// <summary>Sets a component up, and says how it is after a change was taken back.</summary>
    static readonly Dictionary<string, Func<SceneObject, Func<object>>> cases = new()
    {
        ["an AI's pace"] = static thing =>
        {
            var legs = thing.AddComponent<AINavMesh>();
            legs.walkSpeed = 7;
            return () =>
            {
                legs.setAIWalkSpeed(1);
                legs.setOriginalAIWalkSpeed(0);
                return legs.walkSpeed;
            };
        },
        ["its distance to a friend"] = static thing =>
        {
            var legs = thing.AddComponent<AINavMesh>();
            legs.minDistanceToFriend = 7;
            return () =>
            {
                legs.setExtraMinDistanceState(true, 2);
                legs.setExtraMinDistanceState(false, 0);
                return legs.minDistanceToFriend;
            };
        },
        ["its reach"] = static thing =>
        {
            var senses = thing.AddComponent<findObjectivesSystem>();
            senses.minDistanceToShoot = 7;
            return () =>
            {
                senses.setExtraMinDistanceState(true, 2);
                senses.setExtraMinDistanceState(false, 0);
                return senses.minDistanceToShoot;
            };
        },
        ["its rests between attacks"] = static thing =>
        {
            var brain = thing.AddComponent<AICloseCombatSystemBrain>();
            brain.minRandomTimeBetweenAttacks = 7;
            return () =>
            {
                brain.setMinRandomTimeBetweenAttacks(1);
                brain.setOriginalMinRandomTimeBetweenAttacks();
                return brain.minRandomTimeBetweenAttacks;
            };
        },
        ["a gunman's walks about"] = static thing =>
        {
            var brain = thing.AddComponent<AIFireWeaponsSystemBrain>();
            brain.randomWalkEnabled = true;
            return () =>
            {
                brain.randomWalkEnabled = false;
                brain.setOriginalUseRandomWalkEnabledState();
                return brain.randomWalkEnabled ? 7f : 0;
            };
        },
        ["a turret's turning"] = static thing =>
        {
            var turret = thing.AddComponent<AITurret>();
            turret.rotationSpeed = 7;
            return () =>
            {
                turret.setReducedVelocity(1);
                turret.setNormalVelocity();
                return turret.currentRotationSpeed;
            };
        },
        ["a vehicle's view"] = static thing =>
        {
            var (view, pivot) = (thing.AddComponent<vehicleCameraController>(), new SceneObject("Pivot", thing.Transform).Transform);
            var lens = new SceneObject("Lens", pivot).Transform;
            lens.LocalPosition = new(0, 0, -7);
            view.vehicleCameraStates.Add(new() { name = view.currentStateName = "Behind", pivotTransform = pivot, cameraTransform = lens });
            return () => view.originalCameraDistance;
        },
    };

    public static TheoryData<string> Names => [.. cases.Keys];

    [Theory, MemberData(nameof(Names))]
    public void Returns_to_what_it_started_with(string name)
    {
        using var host = new Host();
        var now = cases[name](new SceneObject("Thing"));
        host.Run(0.1f);
        Assert.Equal(7f, now());
    }

    [Fact]
    public void A_locked_chest_that_was_just_put_up_is_out_of_reach()
    {
        using var host = new Host();
        var thing = new SceneObject("Chest");
        var reach = thing.AddComponent<SphereCollider>();
        var chest = thing.AddComponent<chestSystem>();
        chest.isLocked = true;
        host.Run(0.1f);
        Assert.False(reach.Enabled);
        chest.unlockChest();
        Assert.True(reach.Enabled);
    }
}
