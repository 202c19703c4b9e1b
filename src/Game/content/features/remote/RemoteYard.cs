/*
 * Lays out a practice yard with a panel, a ball, two crates and a button that calls a dummy. AddTo
 * places everything once. After that only the button acts: it runs Call on the stand, which spawns
 * a copy of the lazily made template.
 */
using Game.City;

namespace Game.Content;

/// <summary>In the south-west of the Lab: things to steer from afar, and things to run into.</summary>
static class RemoteYard
{
    /// <summary>
    /// Made at the first call and kept, and made again if the kept object no longer exists.
    /// </summary>
    static SceneObject Dummy => field ? field : field = MakeDummy();

    public static void AddTo(Site lab)
    {
        var site = new Site("Remote Yard", new(-8.5f, 0, -13.5f), lab.Root);
        site.Spot("Remote Yard", new(-2, 0, 0), yaw: 90);
        site.Floor(new(2.2f, 0, 1), new(9.6f, 8.4f), Paint.Lino);
        InfoPanel.At(site, new(3.6f, 0, -3.4f), RemoteFeature.Control,
            "The gems give you Remote and Sphere: choose them with [Ability Wheel]. As a sphere you roll yourself.\n" +
            "With Remote, [Use Ability] takes over what you look at: the ball, a crate, the dummy, a turret, a parked car.", reach: 1.6f);

        Rollers.Ball(site, new(2.5f, 0, -1.5f));
        Loads.Crate(site, new(2.5f, 0, 1.5f)).Name = "Steered Crate";
        Breakables.Crate(site, new(6, 0, -1.5f));

        var stand = site.Spot("Dummy's Stand", new(4.5f, 0, 3.5f), yaw: 270).SceneObject.AddComponent<DummyStand>();
        site.Spot("Before The Dummy Button", new(0, 0, 3.5f), yaw: 90);
        Figures.Button(site, new(0.8f, 0, 3.9f), Rollers.Glow, "Call", "Dummy").Bind(stand, static (stand, _) => stand.Call());
    }

    static SceneObject MakeDummy()
    {
        // Steerable.Make runs here on the template, not in Call, so spawning needs no further
        // set-up.
        var dummy = Character.AI("Steered Dummy", Looks.Jogger, "Untagged");
        Steerable.Make(dummy);
        return dummy.Root;
    }

    /// <summary>There is one at a time.</summary>
    sealed class DummyStand : Component
    {
        playerComponentsManager dummy;

        public void Call()
        {
            // The whole root goes, not just the component that is held. At the first press there
            // is nothing to remove.
            if (dummy) SceneObject.Destroy(dummy.Transform.Root.SceneObject);
            dummy = Character.Spawn(Dummy, Transform.Position, Transform.EulerAngles.Y);
        }
    }
}
