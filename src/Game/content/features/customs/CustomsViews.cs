using Game.City;
using static Game.Content.CustomsHouse;
using View = Zelmar.lockedCameraSystem.cameraAxis;

namespace Game.Content;

/// <summary>What each room of the customs house fixes about the view. Whoever is outside, however he got there, sees freely.</summary>
sealed class CustomsViews : Component
{
    public lockedCameraSystem Views;
    /// <summary>Looks out to sea.</summary>
    public View Outside;
    public List<Bounds> Rooms = [];
    public List<Transform> HallThugs = [], LoftThugs = [];

    static readonly Bounds lobby = Room(West, Partition, South, LobbyNorth, 0, Loft),
        corridor = Room(-3, East, South, Back, 0, Loft), hall = Room(Partition, East, Back, North, 0, HallRoof),
        lofts = Room(West, East, South, Back, Loft + 0.3f, Roof - 0.4f);

    static Bounds Room(float west, float east, float south, float north, float bottom, float top) =>
        new(new((west + east) / 2, (bottom + top) / 2, (south + north) / 2), new(east - west - 0.7f, top - bottom, north - south - 0.7f));

    public static CustomsViews AddTo(Site site)
    {
        var made = site.Root.SceneObject.AddComponent<CustomsViews>();
        made.Views = new SceneObject("Customs House Views", site.Root).AddComponent<lockedCameraSystem>();
        made.Views.eventTriggerTags = [Tags.Player]; // a vehicle that reaches into a room has no view from there
        made.Rooms = [lobby, corridor, hall, lofts, Room(Partition, -3, South, Back, 0, Loft)];
        made.AddLobby();
        made.AddCorridor();
        made.AddHall();
        made.AddLofts();
        made.AddWaysOut();
        return made;
    }

    /// <summary>A new view with its pivot at that place. Places are the site's.</summary>
    View Add(string name, Bounds room, Vector3 pivot)
    {
        Views.addNewCameraZone();
        var zone = Views.lockedCameraList.Count - 1;
        Views.setCameraParentListName(name, zone);
        var view = Views.addNewCameraTransformElememnt(zone);
        Views.addLockedCameraPivot(zone, 0).LocalPosition = pivot;
        // low, at the height of his feet, so that it doesn't reach somebody on the floor above
        var height = MathF.Min(room.Size.Y, 2.2f);
        view.triggerTransform[0].LocalPosition = room.Centre with { Y = room.Min.Y + height / 2 };
        view.triggerTransform[0].GetComponent<BoxCollider>().Size = room.Size with { Y = height };
        view.name = name;
        return view;
    }

    int Last => Views.lockedCameraList.Count - 1;

    /// <summary>From a corner under the ceiling.</summary>
    void AddLobby()
    {
        var view = Add("Lobby", lobby, new(West + 0.7f, 4.2f, LobbyNorth - 0.7f));
        view.axis.LocalRotation = Quaternion.Euler(0, 135, 0);
        LookAfter(view);
        view.canChangeCameraToFreeViewByInput = true;
        view.useDifferentCameraFov = true;
        view.fovValue = 68;
    }

    static void LookAfter(View view)
    {
        view.lookAtPlayerPosition = view.usePositionOffset = true;
        view.lookAtPlayerPositionSpeed = 6;
        view.positionOffset = new(0, -1.2f, 0); // at his chest, not at his feet
    }

    /// <summary>On a rail under the ceiling, a few steps behind him.</summary>
    void AddCorridor()
    {
        var view = Add("Corridor", corridor, new(0, 0, Line));
        view.axis.LocalPosition = new(-5.3f, 3.9f, 0);
        view.axis.LocalRotation = Quaternion.Euler(0, 90, 0);
        LookAfter(view);
        view.followPlayerPosition = view.followPlayerPositionSmoothly = view.useWaypoints = true;
        view.followPlayerPositionSpeed = 0.25f;
        foreach (var x in new[] { 0, 8.5f, 17 }) Views.addWaypoint(Last, 0).LocalPosition = new(x, 0, Line);
        view.useDifferentCameraFov = true;
        view.fovValue = 62;
    }

    /// <summary>From above, with a cursor to aim by, a closer look and quarter turns.</summary>
    void AddHall()
    {
        var view = Add("Crate Hall", hall, new(17, 0, -17));
        view.axis.LocalPosition = new(0, 9.3f, 0);
        view.cameraPosition.LocalPosition = new(0, 0, -1.8f);
        view.cameraPosition.LocalRotation = Quaternion.Euler(78, 0, 0);
        view.useTopDownView = view.followPlayerPosition = view.followPlayerPositionSmoothly = view.useZeroCameraTransition = true;
        view.followPlayerPositionSpeed = 0.2f;
        view.useDifferentCameraFov = true;
        view.fovValue = 62;

        Views.addLockedCameraPivotTopDown(Last, 0);
        view.useCustomPivotHeightOffset = true;
        view.customPivotOffset = 1.4f;
        (view.moveCameraLimitsXTopDown, view.moveCameraLimitsYTopDown) = (new(-9, 9), new(-5, 5));
        view.moveCameraCursorSpeed = 1.2f;
        view.useAimAssist = false;

        view.canUseZoom = true;
        view.zoomValue = 40;
        view.canRotateCameraHorizontally = view.useFixedRotationAmount = true;
        view.fixedRotationAmountToRight = 90;
        view.fixedRotationAmountToLeft = -90;
        view.fixedRotationAmountSpeed = 220;

        // the lens stays between the walls
        var edges = Limit(view, new((Partition + East) / 2, 0, (Back + North) / 2));
        edges.useDepthLimit = true;
        edges.widthLimitLeft = edges.widthLimitRight = 10;
        (edges.heightLimitLower, edges.heightLimitUpper) = (-9.3f, 9.5f); // or the lens would climb the stairs with him
        edges.depthLimitBackward = edges.depthLimitFront = 10.5f;
        foreach (var (x, z) in new[] { (8, -13), (1, -1), (13, 2) })
            HallThugs.Add(Marks.Put("Thug In The Hall", Transform, new(x, 0, z), new(0, 135, 0)));
    }

    camera2_5dZoneLimitSystem Limit(View view, Vector3 middle)
    {
        var edges = Marks.Put("Edges Of " + view.name, Transform, middle).SceneObject.AddComponent<camera2_5dZoneLimitSystem>();
        view.useCameraLimitSystem = true;
        view.mainCamera2_5dZoneLimitSystem = edges;
        return edges;
    }

    /// <summary>From over the quay: one runs along a line, and aims in eight directions.</summary>
    void AddLofts()
    {
        var view = Add("Lofts", lofts, new(-1.4f, Loft, Line));
        var upper = Views.addCameraTrigger(Last, 0);
        upper.Transform.LocalPosition += Vector3.Up * (UpperLoft - Loft);
        view.axis.LocalPosition = new(0, 1.9f, 0);
        view.cameraPosition.LocalPosition = new(0, 0, -12);
        view.use2_5dView = view.moveInXAxisOn2_5d = view.useDefaultZValue2_5d = true;
        view.followPlayerPosition = view.followPlayerPositionSmoothly = view.useZeroCameraTransition = true;
        view.followPlayerPositionSpeed = 0.18f;
        view.useDifferentCameraFov = true;
        view.fovValue = 50;

        Views.addLockedCameraPivot2_5d(Last, 0);
        view.pivot2_5d.LocalPosition = new(0, 1.4f, 0);
        view.clampAimDirections = true;
        view.moveCameraCursorSpeed = 1;

        view.useHorizontalOffsetOnFaceSideOnMoving = true;
        view.horizontalOffsetOnFaceSideOnMoving = 2.2f;
        view.horizontalOffsetOnFaceSideOnMovingSpeed = 0.7f;
        view.inputToleranceOnFaceSideOnMoving = 0.2f;

        var edges = Limit(view, new(0, Loft, Line));
        edges.widthLimitLeft = edges.widthLimitRight = 11;
        (edges.heightLimitLower, edges.heightLimitUpper) = (-1.9f, 6.4f);
        foreach (var (x, y) in new[] { (-10, Loft), (10, UpperLoft) })
            LoftThugs.Add(Marks.Put("Thug In The Loft", Transform, new(x, y, Line), new(0, 90, 0)));
    }

    void AddWaysOut()
    {
        Outside = Add("Roof", Room(West, East, South, Back, Roof + 0.9f, Roof + 4), new(0, Roof, Line));
        Views.lockedCameraList[^1].setCameraToFree = true;
        Outside.axis.LocalRotation = Quaternion.Euler(8, 180, 0);
        Outside.smoothCameraTransition = true;
        Outside.cameraTransitionSpeed = 1.6f;
    }

    /// <summary>Brings in the thugs of the room in which he is, whatever view he has. Each room has them once.</summary>
    void WakeThugs(Vector3 feet)
    {
        var place = Transform.InverseTransformPoint(feet) + Vector3.Up / 2;
        foreach (var (room, thugs) in new[] { (hall, HallThugs), (lofts, LoftThugs) })
        {
            if (!room.Contains(place)) continue;
            foreach (var thug in thugs) Enemies.Thug.Spawn(thug.Position, thug.EulerAngles.Y);
            thugs.Clear();
        }
    }

    /// <summary>
    /// Looks where he is in every frame, because he may leave without touching the volume of a view: by web, by metro or by dying. And at a
    /// wheel he touches none at all.
    /// </summary>
    protected override void OnFrame()
    {
        if (!Views.currentPlayer) Views.findPlayerOnScene();
        var (player, view) = (Views.currentPlayer, Views.playerCameraManager);
        if (!player || !view) return;
        WakeThugs(player.Transform.Position);
        if (view.driving && ViewAt(player.Transform.Position) is { } room && room != view.previousLockedCameraAxisInfo)
            Views.setCameraTransform(room.cameraPosition.SceneObject);
        if (view.isCameraTypeFree() && !view.isTemporalCameraViewToLockedCameraActive()) return;
        if (IsInside(player.Transform.Position)) return;
        view.setCameraToFreeOrLocked(playerCamera.typeOfCamera.free, Outside);
        // somebody who walks out goes on looking towards the sea, but one who was taken elsewhere looks ahead of him there
        if (!IsInside(player.Transform.Position, orWithin: 8))
            view.playerCameraTransform.EulerAngles = view.playerCameraTransform.EulerAngles with { Y = player.Transform.EulerAngles.Y };
    }

    View ViewAt(Vector3 feet) => Views.lockedCameraList.Select(static zone => zone.cameraTransformList[0]).FirstOrDefault(view =>
        view.triggerTransform.Exists(volume => new Bounds(default, volume.GetComponent<BoxCollider>().Size)
            .Contains(volume.InverseTransformPoint(feet + Vector3.Up / 2))));

    bool IsInside(Vector3 feet, float orWithin = 0.8f)
    {
        var place = Transform.InverseTransformPoint(feet) + Vector3.Up;
        return Rooms.Exists(room => new Bounds(room.Centre, room.Size + new Vector3(2, 1.5f, 2) * orWithin).Contains(place));
    }
}
