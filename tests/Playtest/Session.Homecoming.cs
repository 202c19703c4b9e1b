/*
 * Tests whether the hero is still playable once random play is over, and reports the first failure
 * as text, or null when there is none. ComeHome drives it: each round takes the controls back
 * through RandomPlay.LetsGo, sets him down at the Plaza, has him walk, and then inspects his
 * state. In free mode a save and a load follow, and the same round runs again. His belongings are
 * compared across that load.
 */
using Game.City;
using Game.Content;
using Game.Shell;

namespace Playtest;

// The end of random play. Whatever has become of the hero: he walks to the Plaza and is himself there, also after "Continue".
sealed partial class Session
{
    /// <summary>Metres per second. In first person he is slower than from outside.</summary>
    const float FullSpeed = 3.9f;

    static readonly string[] ownViews = ["Third Person", "First Person", "Over The Shoulder"];

    /// <summary>
    /// Looked up afresh at each use, because a scene change can replace him. It needs a tagged
    /// player in the scene.
    /// </summary>
    static playerComponentsManager Hero => SceneObject.FindWithTag(Tags.Player).GetComponent<playerComponentsManager>();

    /// <returns>None when nothing is wrong with him.</returns>
    string ComeHome(RandomPlay play)
    {
        if (StandsAtHome(play) is { } wrong) return wrong;
        // Only free mode goes on to the save and the load.
        if (ModeSelection.modeNumber != ModeSelection.FreeMode) return null;

        // Counted before saving, so that it can be held against what the load brings back.
        var things = Things();
        Hero.mainSaveGameSystem.saveGameWhenReturningHomeMenu();
        Hero.mainSaveGameSystem.loadGameBySlotIndex(SavingFeature.OwnSlots);
        Wait(1);
        if (StandsAtHome(play) is { } worse) return $"after \"Continue\" {worse}";
        return things == Things() ? null : $"before \"Continue\" he had {things}, and then {Things()}";
    }

    /// <summary>Enemies may disturb him, so he has a few attempts.</summary>
    string StandsAtHome(RandomPlay play)
    {
        string wrong = null;
        for (var attempt = 0; attempt < 4; attempt++)
        {
            // This failure ends the test at once; only a bad walk or a bad state gets another
            // attempt.
            if (!play.LetsGo()) return "he does not get back into the game";
            // His state is inspected only if the walk succeeded. After four failures the last one
            // is reported.
            wrong = WalkHome() ?? WrongWithHim();
            if (wrong is null) break;
        }
        return wrong;
    }

    string WalkHome()
    {
        // This comes first, since the Plaza is then looked up in the scene he has come out into.
        if (Scenes.Current.Name == SceneList.Museum) LeaveMuseum();
        var (gate, fastest) = (Spot.Find(Places.Plaza.Name).Transform, 0f);
        var goal = gate.Position + gate.Forward * 18;
        Game.Content.Character.Move(Hero, gate);
        // what he does by his own choice
        Hero.GetComponent<Shapeshifter>().Become(Transformations.Hero);
        Hero.mainFlySystem.enableOrDisableFlyingMode(false);
        Hero.mainJetpackSystem.enableOrDisableJetpack(false);
        Hero.mainCraftingSystem.setPlacementActiveState(false);
        if (Hero.mainPlayerController.crouching) Press(Controls.Of(Key.C));
        if (Hero.mainPlayerController.walkSpeed < 1) Press(Controls.Of(Key.CapsLock));
        Wait(0.5f);
        // From the gate to within 1 m of the goal is about 17 m, some 4.4 s at FullSpeed, so ten
        // seconds leave room for hindrances.
        for (var left = 10f; left > 0 && Left() > 1; left -= frameTime)
        {
            StepTowards(Hero.Transform, goal);
            Frame();
            // Asked right after the frame, before Hero is used again, which needs a player to be
            // there.
            if (!SceneObject.FindWithTag(Tags.Player)) return "he is hidden";
            fastest = MathF.Max(fastest, Hero.mainPlayerController.mainRigidbody.Velocity.Length());
        }
        hands.LetGo();
        Wait(2);
        // He may drift while the keys are up, so 3 m is allowed here against 1 m in the loop. The
        // speed is his peak, not his average.
        return Left() > 3 ? $"he does not get to the Plaza, but to {Hero.Transform.Position}"
            : fastest < FullSpeed ? $"he walks at {fastest} m/s at most" : null;

        // Height is left out: only the distance over the ground counts.
        float Left() => ((goal - Hero.Transform.Position) with { Y = 0 }).Length();
    }

    void LeaveMuseum()
    {
        Game.Content.Character.Move(Hero, Spot.Find(Spot.Start).Transform);
        foreach (var command in Command.ReadAll("""
            wait 15 # the clock may strike just now, and show him the vault
            go 0 1.6
            until Player.usingDevicesSystem.useDeviceButtonEnabled == true 5
            press "Activate Device"
            until Scene.Name == "Gameplay" 20
            wait 1
            """)) Run(command);
    }

    static string WrongWithHim()
    {
        var (hero, hold) = (Hero.mainPlayerController, characterHold.of(Hero.SceneObject));
        var shape = Hero.GetComponent<Shapeshifter>().Current;
        var (view, gravity, carrier) = (Hero.mainPlayerCamera.currentStateName, hero.gravityForce, Hero.Transform.Parent);
        // The value none is no part of him, so it is skipped.
        var held = Enum.GetValues<characterHold.hold>().Where(part => part != characterHold.hold.none && hold.isHeld(part)).ToArray();
        // Every text is built even when its condition is false, so each must bear a hero in good
        // order; hence the "?." for a carrier who is usually absent.
        var wrongs = new (bool IsSo, string What)[]
        {
            (Time.Scale != 1, $"time runs at {Time.Scale}"),
            (Devices.CursorLock != CursorLock.Locked, $"the cursor is {Devices.CursorLock}"),
            (shape != Transformations.Hero, $"he is a {Transformations.All[shape].Name}"),
            (!hero.firstPersonActive && !hero.characterMeshGameObject.ActiveInHierarchy, "his body is hidden"),
            (!ownViews.Contains(view), $"his view is {view}"),
            (held.Length > 0, $"something holds his {string.Join(", ", held)}"),
            (hero.externalControllBehaviorActive, $"he is in {hero.currentExternalControllerBehaviorName}"),
            (hero.crouching, "he crouches"),
            (hero.jumpInputPaused || hero.runInputPaused, "he may not jump or run"),
            (Hero.Transform.Up.Y < 0.99f, $"his head points to {Hero.Transform.Up}"),
            (gravity != -9.8f || hero.zeroGravityModeOn || hero.freeFloatingModeOn, $"gravity pulls him by {gravity}"),
            (carrier && carrier.SceneObject != hero.playerManagersParentGameObject, $"{carrier?.Name} carries him"),
        };
        var found = string.Join(", ", wrongs.Where(static wrong => wrong.IsSo).Select(static wrong => wrong.What));
        return found == "" ? null : found;
    }

    /// <summary>
    /// Slots of one name are summed and the names sorted, so slots of 2 and 3 read the same as one
    /// of 5, in whatever order they lie.
    /// </summary>
    static string Things() => string.Join(", ", Hero.mainInventoryManager.inventoryList.Where(static slot => slot.amount > 0)
        .GroupBy(static slot => slot.Name, static slot => slot.amount).OrderBy(static slots => slots.Key)
        .Select(static slots => $"{slots.Sum()} {slots.Key}"));
}
