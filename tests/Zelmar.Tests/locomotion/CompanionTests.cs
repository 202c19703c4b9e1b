/*
 * Exercises the components that sit beside a playerController, and a ZLMCharacterController
 * steered by someone else. Each test builds its own Host, and the Walker's callback adds the
 * component to the hero and wires it up before time runs. After that the test calls the component
 * directly and moves time on with host.Run, so the order of calls and the sums of the waits decide
 * what the assertions see. The tests about the steered character do without a Walker and put the
 * controller on a bare scene object.
 */
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>
/// What stands beside the controller: effects by name, pastimes, triggers that change a character, another one's steering.
/// </summary>
public class CompanionTests
{
    [Fact]
    public void Effects_are_switched_by_name()
    {
        using var host = new Host();
        Course.Floor();
        characterPropertiesSystem effects = null;
        var walker = new Walker(default, hero =>
        {
            effects = hero.SceneObject.AddComponent<characterPropertiesSystem>();
            var frozen = hero.SceneObject.AddComponent<freezeCharacterState>();
            frozen.stateAffectedName = "Freeze Character State";
            frozen.mainPlayerController = hero;
            effects.characterStateAffectedInfoList.Add(frozen);
        });
        host.Run(0.5f);
        // A name that isn't in the list must pass without an exception and without an effect; the
        // lookup at the end of the test gives null for it.
        effects.activateStateAffected("nothing");
        effects.activateStateAffected("Freeze Character State");
        effects.OnlyForWebThrow();
        Assert.Equal(2, walker.Controller.pauseCharacterPriority);
        // The pause is still there after 2.9 s and gone after 3.1 s, so the two waits enclose the
        // moment at which the freeze lets go of the priority.
        host.Run(2.9f);
        Assert.Equal(2, walker.Controller.pauseCharacterPriority);
        host.Run(0.2f);
        Assert.Equal(0, walker.Controller.pauseCharacterPriority);

        // The freeze asks for priority 2. As 5 is higher, it must stay as it is, or a freeze could
        // take the character away from whatever holds it.
        walker.Controller.pauseCharacterPriority = 5; // something more important holds it
        effects.activateStateAffected("Freeze Character State");
        Assert.Equal(5, walker.Controller.pauseCharacterPriority);
        Assert.Null(effects.getCharacterStateAffectedInfoByName("nothing"));
    }

    [Fact]
    public void Pastimes_follow_each_other_until_the_stick_is_touched()
    {
        using var host = new Host();
        Course.Floor();
        playerIdleSystem idle = null;
        var shown = new List<string>();
        var walker = new Walker(default, hero =>
        {
            idle = hero.SceneObject.AddComponent<playerIdleSystem>();
            idle.mainPlayerController = hero;
            foreach (var name in new[] { "look", "yawn" }) idle.idleInfoList.Add(new() { Name = name, duration = 1 });
        });
        // The listeners are added before the first host.Run, so the very first pastime is counted
        // too. Each closure has its own loop variable and so reports its own name.
        foreach (var pastime in idle.idleInfoList) pastime.eventToSetIdle.Listen(() => shown.Add(pastime.Name));
        // With 1 s for each entry they begin at about 0, 1 and 2 s, and the list starts again at
        // its head after the last one.
        host.Run(2.5f);
        Assert.Equal(["look", "yawn", "look"], shown);

        host.Run(1);
        // A fourth pastime has begun by now, at about 3 s. With the stick held the count stays at
        // 4 for three seconds, though three more would have been due.
        walker.Push(0, 1);
        host.Run(3);
        Assert.Equal(4, shown.Count);
        walker.LetGo();
        host.Run(0.1f);
        Assert.Equal("look", shown[^1]);

        // Deactivating has to stop the sequence even with the stick at rest: the count stays at
        // the 5 reached on letting go.
        idle.deactivateIdle();
        host.Run(3);
        Assert.Equal(5, shown.Count);

        // begun on the way, it waits for the stick like any other
        walker.Push(0, 1);
        host.Run(0.1f);
        idle.activateIdle();
        host.Run(0.1f);
        idle.deactivateIdle();
        idle.activateIdle();
        host.Run(3);
        // Two more than the 5 before, matching the two calls of activateIdle. The three seconds
        // with the stick held add nothing, so a restart must not leave an older sequence running
        // beside the new one.
        Assert.Equal(7, shown.Count);
        walker.LetGo();
        host.Run(0.1f);
        Assert.Equal(8, shown.Count);

        idle.playRandomIdle = true;
        idle.activateIdle();
        host.Run(5.5f);
        Assert.True(shown.Count > 12);
        // Starts at 9 because entry 8 is the first one picked at random; what came before it was
        // played in order and may be the same. With two entries, no repetition means that they
        // alternate.
        for (var i = 9; i < shown.Count; i++) Assert.NotEqual(shown[i - 1], shown[i]);
    }

    [Fact]
    public void A_trigger_changes_what_it_is_told_to()
    {
        using var host = new Host();
        Course.Floor();
        var walker = new Walker(default, hero => hero.SceneObject.AddComponent<playerComponentsManager>().mainPlayerController = hero);
        host.Run(0.1f);
        var trigger = new SceneObject("trigger").AddComponent<changePlayerStateOnTriggerSystem>();
        SceneObject sent = null;
        trigger.playerSendEvent.Listen(player => sent = player);
        // The set... flags choose what is written, and the values beside them say what to write.
        // No value is given here for the double jump or the stairs, so the trigger's defaults
        // apply to these.
        trigger.setDoubleJumpState = true;
        trigger.setStairsAdherenceValue = true;
        trigger.setWalkSpeedValue = true;
        trigger.walkSpeedValue = 0.5f;
        trigger.sendPlayerOnEvent = true;
        trigger.disableTriggerAfterEnter = true;

        var hero = walker.Controller;
        trigger.setCurrentPlayer(hero.SceneObject);
        // With the changes switched off the call must leave the hero alone: double jump still on,
        // walk speed still 1.
        trigger.changePlayerStatesEnabled = false;
        trigger.changePlayerState();
        Assert.Equal((true, 1f), (hero.enabledDoubleJump, hero.walkSpeed));

        trigger.changePlayerStatesEnabled = true;
        trigger.changePlayerState();
        // The regular jump has no flag set and keeps its value, while the double jump goes off and
        // the speed drops from 1 to 0.5.
        Assert.Equal((false, true, 0.5f), (hero.enabledDoubleJump, hero.enabledRegularJump, hero.walkSpeed));
        Assert.Equal((0.2f, 0.25f, 8f),
            (hero.currentStairAdherenceSystemMinValue, hero.currentStairAdherenceSystemMaxValue,
            hero.currentStairAdherenceSystemAdherenceValue));
        // The event hands over the same scene object that was given to setCurrentPlayer, and the
        // trigger then switches its own object off.
        Assert.Equal((hero.SceneObject, false), (sent, trigger.SceneObject.ActiveSelf));
    }

    [Fact]
    public void A_steered_character_takes_on_the_other_body()
    {
        using var host = new Host();
        Course.Floor();
        var thing = new SceneObject("wolf");
        // The object is inactive while its parts are added, so that every reference and capsule
        // value is in place when it is activated below.
        thing.SetActive(false);
        var wolf = thing.AddComponent<ZLMCharacterController>();
        wolf.playerInput = thing.AddComponent<playerInputManager>();
        wolf.playerTransform = thing.Transform;
        wolf.playerCameraTransform = thing.Transform;
        wolf.mainCameraTransform = thing.Transform;
        wolf.mainRigidbody = thing.AddComponent<Body>();
        wolf.mainCollider = wolf.capsule = thing.AddComponent<CapsuleCollider>();
        wolf.animator = thing.AddComponent<Animator>();
        wolf.characterMeshGameObject = new SceneObject("rider's looks", thing.Transform);
        var body = wolf.mainCustomCharacterControllerBase = thing.AddComponent<customCharacterControllerBase>();
        body.originalAnimatorController = new("wolf");
        body.setCapsuleColliderValues = true;
        body.capsuleColliderHeight = 1.6f;
        body.capsuleColliderRadius = 0.35f;
        body.capsuleColliderDirection = 2;
        body.capsuleColliderCenter = new(0, 0.5f, 0.1f);
        thing.SetActive(true);

        // The other body is taken on with a delay: not yet after 0.2 s, but done by 0.4 s. Code
        // that needs the new capsule can't count on it right after activation.
        host.Run(0.2f);
        Assert.False(wolf.customCharacterControllerActive);
        host.Run(0.2f);
        Assert.Equal((true, body), (wolf.customCharacterControllerActive, wolf.currentCustomCharacterControllerBase));
        // The animator gets the body's own controller, and the mesh that belongs to the rider is
        // hidden.
        Assert.Equal((body.originalAnimatorController, false), (wolf.animator.Controller, wolf.characterMeshGameObject.ActiveSelf));
        Assert.Equal((1.6f, 0.35f, 2, body.capsuleColliderCenter),
            (wolf.capsule.Height, wolf.capsule.Radius, wolf.capsule.Axis, wolf.capsule.Centre));
    }

    [Fact]
    public void A_steered_character_only_listens_to_its_rider()
    {
        using var host = new Host();
        var wolf = new SceneObject("wolf").AddComponent<ZLMCharacterController>();
        // With the component disabled, the axis values change through the direct calls below and
        // not through its own update.
        wolf.Enabled = false;
        wolf.playerInput = wolf.SceneObject.AddComponent<playerInputManager>();
        // The input manager reports a full stick, yet the two calls that read the player's input
        // must leave both axes at zero.
        wolf.playerInput.overrideInputValues(new(1, 1), true);
        wolf.setMainAxisValues();
        wolf.setMainRawAxisValues();
        Assert.Equal((Vector2.Zero, Vector2.Zero), (wolf.axisValues, wolf.rawAxisValues));

        wolf.setCustomAxisValues(new(-0.3f, 0.6f));
        wolf.setAIMainAxisValues();
        wolf.setMainAIRawAxisValues();
        // The axis is taken as given, the raw axis is the sign of each part: (-0.3, 0.6) becomes
        // (-1, 1).
        Assert.Equal((new Vector2(-0.3f, 0.6f), new Vector2(-1, 1)), (wolf.axisValues, wolf.rawAxisValues));
    }
}
