/*
 * Gives the hero a cutting mode: an upper-body pose that leans five ways, a see-through sheet
 * ahead of him, and a slicer that cuts along that sheet. Clips are registered first, then the
 * animator state that blends them, and AddTo puts the parts on the player and ties them to the
 * melee system. From then on melee events switch the mode on and off, and the mode's cutting event
 * runs Cut. Ordinary swings share the same slicer, so Cut changes its settings for one cut and
 * puts them back.
 */
namespace Game.Content;

/// <summary>The hero's cutter, and the mode in which he lays a line of light over a thing and cuts along it.</summary>
static class AimedCuts
{
    /// <summary>
    /// Animator state and cutting mode both take this number, so the mode can start the state; they
    /// must stay equal.
    /// </summary>
    const int ActionID = 50000;
    const float Damage = 15;

    /// <summary>
    /// The middle and one unit each way, which are also the blend's coordinates. A clip is named by
    /// its index here: (-1, 0) is "Poised 2".
    /// </summary>
    static readonly Vector2[] sides = [new(0, 0), new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    static string ClipOf(Vector2 side) => $"Poised {Array.IndexOf(sides, side)}";

    public static void AddClips()
    {
        foreach (var side in sides) Moves.Add(ClipOf(side), () => Swings.Poised(side));
    }

    public static void AddState(HumanController animator) => animator.Action("Aimed Cut", ActionID, upperBody: true,
        Motion.Plane("Horizontal Action", "Vertical Action", [.. sides.Select(side => (side.X, side.Y, (Motion)Moves.Get(ClipOf(side))))]));

    public static cuttingModeSystem AddTo(Character player, grabbedObjectMeleeAttackSystem melee)
    {
        var mode = player.Add<cuttingModeSystem>();
        mode.mainPlayerController = player.Controller;
        mode.mainPlayerCamera = player.View;
        mode.mainPlayerInputManager = player.Input;
        mode.timeBulletManager = player.Get<timeBullet>();
        mode.mainAnimator = player.Animator;
        mode.mainStaminaSystem = player.Hub.mainStaminaSystem;
        mode.cuttingModeStateID = ActionID;
        mode.horizontalOffset = 0;
        mode.verticalOffset = 0;
        mode.staminaToUseOnSlice = 5;
        mode.cuttingSpeed = 6;
        var effort = new staminaSystem.staminaStateInfo { Name = mode.sliceStaminaState };
        effort.eventOnStaminaEmpty.Bind(mode, static mode => mode.setSliceInputPausedForStaminaState(true));
        effort.eventOnStaminaRefilled.Bind(mode, static mode => mode.setSliceInputPausedForStaminaState(false));
        mode.mainStaminaSystem.staminaStateInfoList.Add(effort);

        // The panel comes first, because the slicer takes its position, direction and plane from
        // it.
        var cutter = AddCutter(player, AddPanel(player, mode));
        melee.mainSliceSystem = cutter;
        melee.ignoreCutModeOnMeleeWeaponAttack = false;
        melee.eventOnCuttingModeStart.Bind(mode, static mode => mode.setCuttingModeActiveState(true));
        melee.eventOnCuttingModeEnd.Bind(mode, static mode => mode.setCuttingModeActiveState(false));
        mode.eventOnCutting.Bind(melee, Cut);
        return mode;
    }

    /// <summary>A swing hurts by its own edge, and its cut only divides things; an aimed cut has to do both.</summary>
    static void Cut(grabbedObjectMeleeAttackSystem melee)
    {
        var cutter = melee.mainSliceSystem;
        // Damage and the wider layer hold for this one cut. The two lines after activateCut
        // restore what AddCutter set, or later swings would hurt a second time through the slicer.
        cutter.activateDamageOnSlice = true;
        cutter.targetToDamageLayer = Masks.Targets;
        cutter.activateCut();
        cutter.activateDamageOnSlice = false;
        cutter.targetToDamageLayer = Masks.LooseThings;
        melee.checkSurfaceFoundOnAttackToProcess(Impacts.Air, surfaceLocated: false, default, default, ignoreBounceEvent: true,
            ignoreSoundOnSurface: false);
        melee.checkObjectsDetectedOnCuttingMode();
    }

    static Transform AddPanel(Character player, cuttingModeSystem mode)
    {
        var place = Marks.Put("Cutting Place", player.Body.Transform, new(0, 1.3f, 1.2f));
        var panel = mode.cuttingPanelTransform = Marks.Put("Cutting Panel", place);
        mode.cuttingPanelFirstReferenceTransform = Marks.Put("Blade On Panel", panel);
        // The blade hangs beside the panel under the same parent, not below it, so turning the
        // panel does not carry this reference along.
        mode.cuttingPanelSecondReferenceTransform = Marks.Put("Blade", place);

        var sheet = new SceneObject("Sheet", panel).AddComponent<MeshRenderer>();
        // The block starts 0.006 below the panel and is 0.012 high, so the cutting plane runs
        // through its middle.
        sheet.Mesh = new MeshBuilder().Block(new(0, -0.006f, 0), new(2.6f, 0.012f, 1.4f)).Build("Cutting Sheet");
        sheet.SharedMaterial = Paint.Material(Color.Hex(0x6FE3FF, 0.45f), "Transparent");
        sheet.CastsShadow = false;
        (mode.cuttingPanelGameObject = sheet.SceneObject).SetActive(false);
        return panel;
    }

    static sliceSystem AddCutter(Character player, Transform panel)
    {
        var cutter = player.AddBelow<sliceSystem>("Cutter");
        cutter.playerGameObject = player.Body;
        cutter.targetToDamageLayer = Masks.LooseThings;
        cutter.useObjectsToIgnoreList = true;
        cutter.objectsToIgnoreList = [player.Body];
        cutter.damageAmountToApplyOnSlice = Damage;
        // Half the sheet's 2.6 by 1.4, since the box is given from its centre outwards. Change
        // both together, or he cuts something other than what the sheet covers.
        cutter.cutOverlapBoxSize = new(1.3f, 0.01f, 0.7f);
        cutter.activateRigidbodiesOnNewObjects = cutter.canActivateReactionSystemTemporally = true;
        cutter.cutPositionTransform = cutter.cutDirectionTransform = cutter.planeDefiner1 = panel;
        // With the panel's own origin, a point ahead and one to the right span its flat. The three
        // must not fall in one line, or they define no plane.
        cutter.planeDefiner2 = Marks.Put("Ahead", panel, Vector3.Forward);
        cutter.planeDefiner3 = Marks.Put("Aside", panel, Vector3.Right);
        return cutter;
    }
}
