/*
 * Marks an action as one of the world category, and furnishes the part of the dojo where such
 * actions can be tried. AddStep passes the move on to CustomAction.AddStep and then changes the
 * step it gets back, while Furnish puts the obstacles, bench, wall and onlooker at fixed places in
 * the site. The two share no state.
 */
namespace Game.Content;

/// <summary>Actions that lie in the city, and the corner of the dojo where they can be tried.</summary>
public static class WorldActions
{
    /// <summary>A step that is seen from outside, and needs both hands.</summary>
    public static actionSystem.actionInfo AddStep(actionSystem action, string move)
    {
        action.categoryName = CustomAction.World;
        action.changeCameraViewToThirdPersonOnAction = true;

        var step = CustomAction.AddStep(action, move, move);
        step.pauseStrafeState = step.stopAimOnFireWeapons = step.stopShootOnFireWeapons = step.disableIKWeaponsDuringAction = true;
        step.hideMeleWeaponMeshOnAction = true;
        return step;
    }

    public static void Furnish(Site dojo)
    {
        dojo.Spot("Obstacle Course", new(8, 0, 4));
        InfoPanel.At(dojo, new(5.5f, 0, 4), "Over and up",
            "Run at the barrier to vault it, and at the crate to climb it. [Activate Device] sits down on the bench. " +
            "Stand close to the wall to lean a hand on it.", reach: 3);
        Obstacle.Barrier(dojo, new(8, 0, 9), yaw: 0);
        Obstacle.Crate(dojo, new(8, 0, 16), yaw: 0);

        Seat.Bench(dojo, new(14, 0, 18), yaw: 180);
        dojo.Spot("Before The Bench", new(14, 0, 16.8f));

        dojo.Box("Leaning Wall", new(19, 0, 10), new(0.4f, 2.4f, 7), Paint.Brick[0]);
        // The spot lies 0.58 m short of the wall's x, so the two must be moved together.
        dojo.Spot("Beside The Wall", new(18.42f, 0, 9));

        AddOnlooker(dojo, new(13, 0, 9), yaw: 250);
        dojo.Spot("Past The Onlooker", new(11.4f, 0, 7.6f));
    }

    static void AddOnlooker(Site site, Vector3 feet, float yaw)
    {
        var onlooker = new SceneObject("Onlooker", site.Root) { Layer = GameLayers.Characters };
        onlooker.Transform.SetLocalPositionAndRotation(feet, Quaternion.Euler(0, yaw, 0));
        var bulk = onlooker.AddComponent<CapsuleCollider>();
        // Half the height of 1.8, so the capsule's lower end lies at the feet, where the object
        // has its origin.
        bulk.Centre = new(0, 0.9f, 0);
        bulk.Height = 1.8f;
        bulk.Radius = 0.3f;
        Reaching.DrawLooks(onlooker, Person.AddTo(onlooker, Looks.All[^1]).GetBone(HumanBone.Head));
    }
}
