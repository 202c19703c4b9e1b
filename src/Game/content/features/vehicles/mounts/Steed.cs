using Game.City;

namespace Game.Content;

/// <summary>
/// The beast that lets itself be ridden. It comes when it is whistled for, and fights for its rider; in the saddle, his stick is
/// its own. Until somebody wants it, it has no enemies.
/// </summary>
public sealed class Steed : Component
{
    public ZLMSimpleRiderSystem Saddle;
    public wolfCharacterController Gait;
    public playerComponentsManager Creature;
    public Pedals Reins;
    /// <summary>Within its reach one can mount; a dead beast has none.</summary>
    public SceneObject Stirrup;

    /// <summary>It wades so deep.</summary>
    public const float Ford = 0.8f;

    Transform back;
    SceneObject rider;
    Vector3 shore;

    playerController Body => Creature.mainPlayerController;
    findObjectivesSystem Senses => Creature.mainFindObjectivesSystem;

    protected override void OnStart()
    {
        if (Gait) Gait.shiesAt = IsDeep;
        if (Creature && SceneObject.FindWithTag(Tags.Player) is var hero && hero && hero.GetComponent<AIMountManager>() is var mounts &&
            mounts)
            mounts.assignCurrentMountGameObject(SceneObject);
    }

    // ---- called

    public void Come(SceneObject hero)
    {
        if (Saddle.isBeingDriven) return;
        TakeSides();
        Senses.AINavMeshManager.warpAgent();
        Senses.setCheckTargetsOnTriggerPausedState(false);
        Senses.addPlayerAsPartner(hero);
    }

    void TakeSides() => Creature.mainCharacterFactionManager.changeCharacterToFaction(Factions.Companions);

    // ---- ridden

    public void Use(SceneObject hero)
    {
        if (!Saddle.isBeingDriven) Saddle.getRiderGameObject(hero);
        if (Saddle.currentRiderGameObject == hero) Saddle.setRiderState(!Saddle.riderActive);
    }

    public void Mounted(SceneObject hero)
    {
        rider = hero;
        TakeSides();
        var shapes = Creature.mainCustomCharacterControllerManager;
        Gait.mainCustomCharacterControllerBase = shapes.currentCustomCharacterControllerBase;
        var view = hero.GetComponent<playerComponentsManager>().mainPlayerCamera;
        // he looks from above the creature's head, not from within it
        Gait.currentCameraPivotTransform = Gait.currentMainCameraTranform = view.playerCameraTransform;
        Senses.removeCurrentPartner();
        Senses.AINavMeshManager.pauseAI(true);
        Senses.pauseAction(true);
        if (!Gait.driving) Gait.changeVehicleState();
        Reins.Seat(hero, seated: true);
        Creature.mainHealth.setSliderVisibleState(false);
        Physics.IgnoreCollision(hero.GetComponent<playerController>().mainCollider, Body.mainCollider, true);
    }

    public void Dismounted(SceneObject hero)
    {
        if (Gait.driving) Gait.changeVehicleState();
        Reins.Seat(hero, seated: false);
        Physics.IgnoreCollision(hero.GetComponent<playerController>().mainCollider, Body.mainCollider, false);
        Creature.mainHealth.setSliderVisibleState(true);
        rider = null;
        if (Body.isDead) return;
        Senses.AINavMeshManager.pauseAI(false);
        Senses.pauseAction(false);
    }

    /// <summary>The rider keeps his own camera, whose key is for one who stands on his feet.</summary>
    public void ChangeView()
    {
        var view = rider ? rider.GetComponent<playerComponentsManager>().mainPlayerCamera : null;
        if (view && view.isCameraTypeFree() && view.isChangeCameraViewEnabled()) view.changeCameraView();
    }

    protected override void OnFrame()
    {
        if (!Creature) return;
        if (Stirrup.ActiveSelf == Body.isDead) Stirrup.SetActive(!Body.isDead);
        if (!Saddle.isBeingDriven) return;
        if (Body.isDead || !rider || rider.GetComponent<playerController>().isDead) Saddle.letRiderOff();
        else if (Transform.Position.Y < CityPlan.SeaLevel - Ford) Swim();
        else if (Body.playerOnGround) shore = Transform.Position;
    }

    /// <summary>A leap may have carried them in: he swims there, and it is back on the shore.</summary>
    void Swim()
    {
        Saddle.letRiderOff();
        Transform.Position = shore;
    }

    /// <summary>Whether the sea is too deep there, as far ahead as it takes to stop.</summary>
    bool IsDeep(Vector3 way)
    {
        const float height = 2, depth = 12;
        var ahead = Transform.Position + way.Normalized * (1 + Body.mainRigidbody.Velocity.Length() * 0.3f) + Vector3.Up * height;
        return way != Vector3.Zero && ahead.Y - height - depth < CityPlan.SeaLevel &&
            (!Physics.Raycast(ahead, Vector3.Down, out var ground, height + depth, Masks.Scenery, hitTriggers: false) ||
                ground.Point.Y < CityPlan.SeaLevel - Ford);
    }

    /// <summary>The saddle goes with the back, whatever gait that is in.</summary>
    protected override void OnLateFrame()
    {
        if (!Creature) return;
        if (!back && Creature.mainCustomCharacterControllerManager.currentCustomCharacterControllerBase is Beast beast && beast)
            back = beast.GetComponentInChildren<SkinnedMeshRenderer>(includeInactive: true).Bones[BeastBones.Ribs];
        if (!back) return;
        var height = Transform.InverseTransformPoint(back.Position).Y;
        Saddle.passengerParent.LocalPosition = new(0, height + Steeds.SaddleAboveRibs, Steeds.SaddleAhead);
    }
}
