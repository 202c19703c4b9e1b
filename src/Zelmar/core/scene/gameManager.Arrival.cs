/*
 * Puts the player back into the scene from values left in Settings. OnStart decides whether there
 * is anything to restore and calls arrive, which takes the place either from an entrance of this
 * scene or from the saved station. It then corrects that place, moves player and camera, and has
 * bringVehicle rebuild the vehicle of a player who was driving. The steps depend on their order:
 * arrive reads the settings before deletePlayerPrefsOnLoad is called, and the place is final
 * before anything is moved there.
 */
namespace Zelmar;

public partial class gameManager
{
    /// <summary>Brings the player back to where a save or the last scene left them.</summary>
    protected override void OnStart()
    {
        setCurrentPersistentDataPath();
        if (!loadEnabled || !mainPlayerGameObject)
        {
            deletePlayerPrefsOnLoad();
            return;
        }

        // The present value is passed as the default, so it survives when nothing was stored.
        chapterInfo = Settings.GetString("chapterInfo", chapterInfo);
        if (isSet("loadingGame"))
        {
            arrive();
            deletePlayerPrefsOnLoad();
        }
        StartRoutine(deleteIfAsked());
    }

    void arrive()
    {
        var player = mainPlayerGameObject.Transform;
        var changingScene = isSet("savingGameToChangeScene");
        // Null has two meanings here, a plain load or a missing entrance; the next test uses
        // changingScene to tell them apart.
        var entrance = changingScene ? findEntrance() : null;
        if (changingScene && !entrance)
        {
            Log.Warning($"WARNING: No level manager with the ID {Settings.GetInt("levelManagerIDToLoad")} was found, the player stays " +
                $"where the scene placed them");
            if (isSet("isPlayerDriving")) bringVehicle(player.Position, player.EulerAngles.Y);
            return;
        }

        var (place, rotation) = entrance
            ? (entrance.Position, entrance.Rotation)
            : (vectorOf("saveStationPosition"), Quaternion.Euler(vectorOf("saveStationRotation")));
        // The ray starts one unit above, so a place slightly below the floor still finds it: saved
        // at 4.8 with the floor at 5, it starts at 5.8 and gives 5. A miss keeps the saved place.
        if (isSet("useRaycastToPlacePlayer") && Physics.Raycast(place + Vector3.Up, Vector3.Down, out hit, layerMask: layer))
            place = hit.Point;
        // A driver needs no standing room, as bringVehicle moves them again.
        if (!isSet("isPlayerDriving")) place = standingRoom.near(place, mainPlayerGameObject, layer);

        var viewRotation = rotation;
        if (!entrance && isSet("usePlayerCameraOrientation"))
        {
            // a character who hung on a wall does not come back there, nor does his view
            var seen = Quaternion.Euler(vectorOf("playerCameraRotation"));
            // Compares the two up directions, so heading does not matter: a view turned by 90
            // degrees gives 1 and is kept, while one tilted by 10 degrees gives about 0.985 and is
            // dropped.
            if (Vector3.Dot(Vector3.Transform(Vector3.Up, seen), Vector3.Transform(Vector3.Up, rotation)) > 0.99f) viewRotation = seen;
            turnCameraPivot(Settings.GetFloat("playerCameraPivotRotationX"));
        }

        // Each kind of arrival has its own switch. When it is off the player is not moved here,
        // but a vehicle is still brought to the place.
        if (changingScene ? loadPlayerPositionOnSceneChangeEnabled : loadPlayerPositionEnabled)
        {
            player.SetPositionAndRotation(place, rotation);
            if (player.GetComponent<playerController>() is var body && body) body.fitIntoPlace();
            if (mainPlayerCameraGameObject) mainPlayerCameraGameObject.Transform.SetPositionAndRotation(place, viewRotation);
        }
        if (isSet("isPlayerDriving")) bringVehicle(place, rotation.ToEuler().Y);
    }

    static Transform findEntrance()
    {
        var id = Settings.GetInt("levelManagerIDToLoad");
        var level = SceneObject.FindComponents<levelManagerIngame>().FirstOrDefault(level => level.levelManagerID == id);
        // A level manager without a spawn transform also gives null and is treated like a missing
        // one.
        return level ? level.spawPlayerPositionTransform : null;
    }

    void turnCameraPivot(float pitch)
    {
        if (!currentPlayerCamera) return;
        // The look angle is kept signed: a stored 350 becomes -10. The pivot takes 350 as it is,
        // since both are the same rotation.
        currentPlayerCamera.lookAngle = new(0, pitch > 180 ? pitch - 360 : pitch);
        currentPlayerCamera.pivotCameraTransform.LocalRotation = Quaternion.Euler(pitch, 0, 0);
    }

    /// <summary>Makes the vehicle that the player was driving anew and seats them in it.</summary>
    void bringVehicle(Vector3 place, float yaw)
    {
        var vehicleName = Settings.GetString("currentVehicleName");
        var templates = SceneObject.FindComponent<prefabsManager>();
        if (!templates) return;
        var template = templates.getPrefabGameObject(vehicleName);
        if (!template)
        {
            Log.Warning($"WARNING: No prefab of the vehicle called {vehicleName} was found. Make sure a prefab with that name is " +
                $"configured in the prefabs manager");
            return;
        }

        // out of the way until the vehicle takes them in
        mainPlayerGameObject.Transform.Position = place + new Vector3(4, 0, 0);
        // With the place at height 2 the ray starts at 5; ground at 1.5 and an offset of 0.5 put
        // the vehicle at 2. Without a hit the place itself serves as ground.
        var ground = Physics.Raycast(place + Vector3.Up * 3, Vector3.Down, out hit, layerMask: layer) ? hit.Point : place;
        var vehicle = SceneObject.Instantiate(template, ground + Vector3.Up * templates.getPrefabSpawnOffset(vehicleName),
            Quaternion.Euler(0, yaw, 0));

        var seats = vehicle.GetComponent<IKDrivingSystem>();
        var mount = seats ? null : findMount(vehicle);
        if (seats) seats.setPlayerToStartGameOnThisVehicle(mainPlayerGameObject);
        else if (mount) mount.setPlayerToStartGameOnThisVehicle(mainPlayerGameObject);

        var element = vehicle.GetComponentInChildren<elementOnSceneHelper>();
        // A mount that is an object of its own is not among the vehicle's children, so its helper
        // has to be asked for separately.
        if (!element && mount) element = mount.GetComponent<elementOnSceneHelper>();
        if (!element) return;
        element.setNewInstantiatedElementOnSceneManagerIngameWithInfo();
        element.setStatsSearchingByInfo(Settings.GetInt("currentVehicleElementScene"), Settings.GetInt("currentVehicleElementID"));
    }

    /// <summary>The mount may be an object of its own that the vehicle only points to.</summary>
    static ZLMSimpleRiderSystem findMount(SceneObject vehicle)
    {
        var mount = vehicle.GetComponentInChildren<ZLMSimpleRiderSystem>();
        if (mount) return mount;
        var socket = vehicle.GetComponentInChildren<ZLMRiderSocketSystem>();
        // The cast gives null for a rider system of another type, and bringVehicle then seats
        // nobody.
        return socket ? socket.riderSystem as ZLMSimpleRiderSystem : null;
    }
}
