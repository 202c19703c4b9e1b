namespace Zelmar;

public partial class mapSystem
{
    public class compassIconInfo
    {
        public string Name;
        public SceneObject iconGameObject;
        public RectTransform iconRectTransform;
        public Transform iconTargetTransform;
        public float verticalOffset;
        /// <summary>It stays on the bar when its target lies behind.</summary>
        public bool useCompassClamp;
        /// <summary>Degrees to the right, as it was last placed.</summary>
        public float lastIconAngle;
        public bool firstValueAssigned;
    }

    public bool compassEnabled;
    public bool showIntermediateDirections;
    /// <summary>Goes along with the player and holds the eight markers, each in its direction.</summary>
    public Transform compassDirections;
    public SceneObject northGameObject, southGameObject, eastGameObject, westGameObject;
    public SceneObject northeastGameObject, southwestGameObject, southeastGameObject, northwestGameObject;
    /// <summary>Units of the bar for each degree.</summary>
    public float compassScale = 1;
    /// <summary>The height of the letters.</summary>
    public float compassOffset;
    public float maximumLeftDistance, maximumRightDistance;
    public float minDifferenceToUpdateDistanceToObject = 0.01f;

    /// <summary>It faces as the character or his vehicle does, not as the camera.</summary>
    public bool usePlayerTransformOrientationOnCompassOnThirdPerson;
    public bool usePlayerTransformOrientationOnCompassOnFirstPerson = true, usePlayerTransformOrientationOnCompassOnLockedCamera = true;

    public List<compassIconInfo> compassIconList = new();

    bool compassInitialized;

    public void setCompassEnabledState(bool state) => compassEnabled = state;

    public void setCompassEnabledStateAndUpdateState(bool state)
    {
        compassEnabled = state;
        updateCompassCurrentEnabledState();
    }

    public void updateCompassCurrentEnabledState()
    {
        if (!panel) return;
        panel.enableOrDisableCompass(compassEnabled);
        if (compassEnabled && !compassInitialized) addDirections();
    }

    void showCompass(bool state)
    {
        if (compassEnabled && panel) panel.enableOrDisableCompass(state);
    }

    void addDirections()
    {
        compassInitialized = true;
        add(northGameObject, panel.north);
        add(southGameObject, panel.south);
        add(eastGameObject, panel.east);
        add(westGameObject, panel.west);
        if (!showIntermediateDirections)
        {
            panel.disableMainCompassDirections();
            return;
        }
        add(northeastGameObject, panel.northEast);
        add(southwestGameObject, panel.southWest);
        add(southeastGameObject, panel.southEast);
        add(northwestGameObject, panel.northWest);

        void add(SceneObject direction, SceneObject letter) => addCompassIcon(direction, letter, compassOffset, useCompassClamp: false);
    }

    // ---- its icons

    public compassIconInfo addCompassIcon(SceneObject target, SceneObject icon, float verticalOffset, bool useCompassClamp)
    {
        if (!target || !icon) return null;
        compassIconList.Add(new()
        {
            Name = target.Name, iconTargetTransform = target.Transform, iconGameObject = icon,
            iconRectTransform = (RectTransform)icon.Transform, verticalOffset = verticalOffset, useCompassClamp = useCompassClamp,
        });
        return compassIconList[^1];
    }

    void createCompassIcon(mapObjectInfo entry, SceneObject template, float verticalOffset)
    {
        if (!template || !panel.getCompassElementsParent()) return;
        var icon = hudParts.copyUnder(template, panel.getCompassElementsParent());
        entry.compassIcon = addCompassIcon(entry.mapObject, icon, verticalOffset, useCompassClamp: true);
    }

    public void removeCompassIcon(SceneObject icon)
    {
        compassIconList.RemoveAll(entry => ReferenceEquals(entry.iconGameObject, icon));
        mapParts.destroy(icon);
    }

    public void checkUpdateCompass()
    {
        if (!compassEnabled || mapOpened || !player) return;
        var position = player.Transform.Position;
        if (compassDirections) compassDirections.SetPositionAndRotation(position, Quaternion.Identity);
        var heading = bearing(Vector3.TransformNormal(Vector3.Forward, DrawnPoses.Of(compassFacing())));

        for (var i = compassIconList.Count - 1; i >= 0; i--)
        {
            var entry = compassIconList[i];
            if (!entry.iconTargetTransform || !entry.iconGameObject) removeCompassIcon(entry.iconGameObject);
            else placeOnCompass(entry, Maths.DeltaAngle(heading, bearing(entry.iconTargetTransform.Position - position)));
        }
    }

    static float bearing(Vector3 way) => MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg;

    Transform compassFacing()
    {
        var body = playerControllerManager;
        if (!body) return player.Transform;
        var facesWithBody = body.firstPersonActive ? usePlayerTransformOrientationOnCompassOnFirstPerson
            : body.lockedCameraActive ? usePlayerTransformOrientationOnCompassOnLockedCamera
            : usePlayerTransformOrientationOnCompassOnThirdPerson;
        var vehicleCamera = body.currentVehicleCameraControllerTransform;
        if (body.driving && body.currentVehicle)
        {
            // in a cockpit only the lens turns, not what carries it
            var rig = vehicleCamera ? vehicleCamera.GetComponent<vehicleCameraController>() : null;
            if (rig && rig.isFirstPerson) return rig.getCurrentCameraTransform();
            return facesWithBody || !vehicleCamera ? body.currentVehicle.Transform : vehicleCamera;
        }
        return facesWithBody || !body.playerCameraGameObject ? body.Transform : body.playerCameraGameObject.Transform;
    }

    void placeOnCompass(compassIconInfo entry, float angle)
    {
        if (entry.firstValueAssigned && MathF.Abs(angle - entry.lastIconAngle) <= minDifferenceToUpdateDistanceToObject) return;
        entry.lastIconAngle = angle;
        entry.firstValueAssigned = true;
        var along = compassScale * (angle == 180 ? -180 : angle); // straight behind counts as left
        if (entry.useCompassClamp) along = Maths.Clamp(along, maximumLeftDistance, maximumRightDistance);
        entry.iconRectTransform.AnchoredPosition = new(along, entry.verticalOffset);
    }
}
