/*
 * Checks the footStepManager that Footsteps.AddTo gives the hero: the sound of each ground, steps
 * without feet, changes of gait, prints and terrain textures. Equip runs inside the Walker's
 * callback, so its settings are in place before the host runs a frame. From there a test either
 * pushes the walker and gathers what is heard or printed, or calls getSound and setFootStepState
 * itself. Since nothing is heard in the first second, the tests wait that long before they expect
 * a sound or a print.
 */
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>Steps of the hero: one for each foot that comes down, as the ground sounds.</summary>
public class FootstepTests
{
    /// <summary>
    /// The optional action runs once the manager exists, so a test can change its settings before
    /// the first frame.
    /// </summary>
    static footStepManager Equip(playerController hero, Action<footStepManager> set = null)
    {
        var hub = hero.SceneObject.GetOrAddComponent<playerComponentsManager>();
        hub.mainPlayerController = hero;
        var steps = Footsteps.AddTo(hub);
        set?.Invoke(steps);
        return steps;
    }

    /// <summary>What is heard of the steps, in the order of its beginning.</summary>
    static List<string> Listen(Host host, footStepManager steps, float seconds)
    {
        var heard = new List<string>();
        AudioElement last = null;
        for (var left = seconds; left > 0; left -= 1 / 60f)
        {
            host.Frame(1 / 60f);
            // A sound enters the list when it is playing, is the one its pool currently points at
            // and is not the last one entered. Without that last condition a step would be listed
            // again in each frame it lasts.
            foreach (var surface in steps.footSteps)
                foreach (var sound in surface.poolSoundsAudioElements)
                    if (sound != last && sound.audioSource && sound.audioSource.IsPlaying &&
                        sound == surface.poolSoundsAudioElements[surface.poolIndex])
                    {
                        heard.Add($"{surface.Name} {sound.audioSource.Name}");
                        last = sound;
                    }
        }
        return heard;
    }

    /// <summary>
    /// With no surface component the ground sounds as concrete; a name without a sound of its own,
    /// like Lava, is silent instead of falling back to concrete.
    /// </summary>
    [Theory]
    [InlineData(null, "Concrete"), InlineData("Wood", "Wood"), InlineData("Lava", null)]
    public void Each_foot_sounds_as_its_ground(string surface, string heard)
    {
        using var host = new Host();
        var floor = Course.Floor();
        if (surface != null) floor.SceneObject.AddComponent<footStepSurfaceSystem>().surfaceName = surface;
        footStepManager steps = null;
        var walker = new Walker(default, hero => steps = Equip(hero));
        host.Run(1);
        walker.Push(0, 0.5f);
        host.Run(1); // whoever sets off may step twice with the same foot
        var sounds = Listen(host, steps, 3);

        if (heard == null)
        {
            Assert.Empty(sounds);
            return;
        }
        Assert.InRange(sounds.Count, 4, 7);
        // The side is taken from the entry itself, so this line checks only the surface and the
        // clip, as in "Wood Sole left". That the sides alternate is left to the next loop.
        for (var i = 0; i < sounds.Count; i++) Assert.Equal($"{heard} Sole {(sounds[i].EndsWith("left") ? "left" : "right")}", sounds[i]);
        for (var i = 1; i < sounds.Count; i++) Assert.NotEqual(sounds[i - 1], sounds[i]);
    }

    [Fact]
    public void Without_feet_steps_come_at_the_pace_of_the_gait()
    {
        using var host = new Host();
        Course.Floor();
        footStepManager steps = null;
        var walker = new Walker(default, hero => steps = Equip(hero));
        host.Run(0.5f);
        // Passing false switches the foot objects off, and the steps then come from the camera's
        // audio source.
        steps.changeFootStespType(false);
        Assert.False(steps.leftFoot.ActiveSelf);
        walker.Push(0, 1);
        host.Run(0.4f);
        Assert.False(steps.cameraAudioSource.IsPlaying); // nobody is heard in the first second

        // The clock was at 0.9 seconds and now reaches 1.5, past the silent start.
        host.Run(0.6f);
        Assert.True(steps.cameraAudioSource.IsPlaying);
        walker.LetGo();
        host.Run(1);
        Assert.False(steps.cameraAudioSource.IsPlaying);
        steps.setFootStepState("Air Landing"); // heard once, also at rest
        host.Run(0.1f);
        Assert.True(steps.cameraAudioSource.IsPlaying);
    }

    [Fact]
    public void A_gait_may_lead_to_the_next()
    {
        using var host = new Host();
        Course.Floor();
        footStepManager steps = null;
        var walker = new Walker(default, hero => steps = Equip(hero, steps => steps.feetVolumeRangeClamps = new(0.1f, 0.2f)));
        walker.Controller.updateFootStepStateActive = false;
        host.Run(0.1f);

        // This state sets its louder range at once and leaves a change to the next state pending:
        // still waiting after 0.1 seconds, done within 0.5.
        steps.setFootStepState("Air Landing");
        Assert.Equal(new(0.7f, 0.9f), steps.leftFootStep.volumeRange);
        host.Run(0.1f);
        Assert.True(steps.isDelayToNewStateActive());
        steps.setFootStepState("Running"); // comes in between: nothing is pending any more
        Assert.False(steps.isDelayToNewStateActive());
        // Half a second is long enough for the landing's own change to arrive, as the next block
        // shows, so a change that had survived would read Walking here.
        host.Run(0.5f);
        Assert.Equal("Running", steps.currentFootStepStateName);

        steps.setFootStepState("Air Landing");
        host.Run(0.5f);
        Assert.Equal("Walking", steps.currentFootStepStateName);
        // An unknown name changes nothing: the state stays Walking, and the volume stays at the
        // clamps set when the hero was equipped.
        steps.setFootStepState("nobody");
        Assert.Equal(("Walking", new Vector2(0.1f, 0.2f)), (steps.currentFootStepStateName, steps.rightFootStep.volumeRange));

        // what was on its way when the character left the scene keeps nobody waiting
        steps.setFootStepState("Air Landing");
        // Deactivating the object drops the pending change, so it does not block the manager after
        // its return.
        steps.SceneObject.SetActive(false);
        steps.SceneObject.SetActive(true);
        Assert.False(steps.isDelayToNewStateActive());
    }

    [Fact]
    public void Hidden_feet_are_heard_again_when_they_are_back()
    {
        using var host = new Host();
        Course.Floor();
        footStepManager steps = null;
        var walker = new Walker(default, hero => steps = Equip(hero));
        host.Run(1);
        // True silences the steps here, and false lets them be heard again.
        walker.Controller.setFootStepManagerState(true);
        Assert.False(steps.leftFootStep.footStepEnabled);
        // The order matters: the steps are hidden with feet, released while there are none, and
        // only then do the feet come back. They must be enabled again although the release
        // happened without them.
        steps.changeFootStespType(false); // into first person, on a ladder say
        walker.Controller.setFootStepManagerState(false);
        host.Run(0.1f);
        steps.changeFootStespType(true);
        walker.Push(0, 0.5f);
        Assert.NotEmpty(Listen(host, steps, 2));
    }

    [Fact]
    public void Prints_alternate_and_the_oldest_goes_first()
    {
        using var host = new Host();
        var floor = Course.Floor();
        footStepManager steps = null;
        var walker = new Walker(default, hero => steps = Equip(hero, steps =>
        {
            steps.useFootPrints = true;
            steps.usePoolingSystemEnabled = false;
            (steps.leftFootPrint, steps.rightFootPrint) = (SceneObject.Template("left print"), SceneObject.Template("right print"));
            steps.useFootPrintMaxAmount = true;
            steps.footPrintMaxAmount = 3;
            steps.maxFootPrintDistance = 1;
            steps.distanceBetweenPrintsInFisrtPerson = 0.1f;
        }));
        host.Run(1.1f);
        // A centre step leaves the choice of foot to the manager, which begins with the left. Four
        // steps give left, right, left, right; with room for three, the first left goes.
        for (var i = 0; i < 4; i++) steps.getSound(walker.Position, floor.SceneObject, footStep.footType.center);
        host.Run(0.1f);

        var parent = SceneObject.Find("Foot Prints Parent").Transform;
        Assert.Equal(["right print", "left print", "right print"],
            Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Name));
        Assert.Equal(0.013f, parent.GetChild(0).Position.Y, 0.005f);
        // All steps were made at the same place, so the sideways distance of 0.1 comes from the
        // setting alone: right at +0.1, left at -0.1.
        Assert.Equal(0.1f, parent.GetChild(0).Position.X, 0.01f);
        Assert.Equal(-0.1f, parent.GetChild(1).Position.X, 0.01f);
    }

    [Theory]
    [InlineData("Grass", true), InlineData("Metal", false)]
    public void Soft_ground_keeps_the_steps(string surface, bool keeps)
    {
        using var host = new Host();
        var floor = Course.Floor();
        floor.SceneObject.AddComponent<footStepSurfaceSystem>().surfaceName = surface;
        var walker = new Walker(default, static hero => Equip(hero));
        host.Run(1);
        walker.Push(0, 1);
        host.Run(2);

        // The parent must exist on hard ground too; there it is simply empty.
        var prints = SceneObject.Find("Foot Prints Parent").Transform;
        if (!keeps)
        {
            Assert.Equal(0, prints.ChildCount);
            return;
        }
        Assert.InRange(prints.ChildCount, 4, 7);
        for (var i = 0; i < prints.ChildCount; i++)
        {
            Assert.Equal(0.013f, prints.GetChild(i).Position.Y, 0.002f);
            // He walks along z and children are in order of creation, so each print must lie at
            // least 0.3 beyond the one before.
            if (i > 0) Assert.True(prints.GetChild(i).Position.Z > prints.GetChild(i - 1).Position.Z + 0.3f);
        }
    }

    [Fact]
    public void On_a_terrain_the_main_texture_counts()
    {
        using var host = new Host();
        Course.Floor();
        var ground = new SceneObject("terrain");
        var terrain = ground.AddComponent<Terrain>();
        terrain.Size = new(20, 1, 20);
        // The first index runs along x, so two cells over 20 metres split the terrain at x = 10.
        // The points tested, x = 3 and x = 15, fall on either side.
        terrain.Weights = new float[2, 1, 3]; // the first half has no weights at all
        (terrain.Weights[1, 0, 1], terrain.Weights[1, 0, 2]) = (0.3f, 0.7f);
        footStepManager steps = null;
        _ = new Walker(default, hero => steps = Equip(hero, steps =>
        {
            steps.footSteps[1].checkTerrain = true;
            steps.footSteps[1].terrainTextureIndex = 0;
            steps.footSteps[3].checkTerrain = true;
            steps.footSteps[3].terrainTextureIndex = 2;
        }));
        host.Run(1.1f);
        // Without weights texture 0 counts, which belongs to Grass; in the other half 0.7 for
        // texture 2 beats 0.3 for texture 1 and gives Metal.
        Assert.Contains("Grass", steps.getSound(new(3, 0, 3), ground, footStep.footType.left).clip.Name);
        Assert.Contains("Metal", steps.getSound(new(15, 0, 3), ground, footStep.footType.left).clip.Name);
    }
}
