namespace Zelmar;

/// <summary>Finds what a blow into the ground has struck: what lies under the feet, or what is buried nearby.</summary>
public class searchMeleeSurfaceSystem : Component
{
    public bool searchSurfaceEnabled = true;
    public LayerMask layerToCheck;
    public float raycastDistance = 2;
    public float maxDistanceToHiddenSurfaces = 3;
    public string surfaceInfoOnMeleeAttackNameForSwingOnAir = "Swing On Air";

    // ---- digging
    public bool checkForMaterialsZoneToExtract;
    public float maxDetectionDistanceToExtract = 10;
    public bool useMaxMaterialZonesToExtractAtSameTime;
    public int maxMaterialZonesToExtractAtSameTime;

    public bool showDebugPrint;

    public Transform playerTransform;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;

    public SceneObject lastSurfaceDetected;
    public Vector3 attackPosition, attackNormal;
    public List<materialsZoneSystem> materialsZoneSystemLocatedList = new();

    Vector3 hips => playerTransform.Position + playerTransform.Up;

    public void checkSurfaceDown() => checkSurfaceType(checkByRaycast: true);
    public void checkHiddenSurfacesDown() => checkSurfaceType(checkByRaycast: false);

    public void checkSurfaceType(bool checkByRaycast)
    {
        lastSurfaceDetected = null;
        attackPosition = Vector3.Zero;
        attackNormal = Vector3.Zero;
        if (!playerTransform) return;
        if (checkByRaycast) searchBelow();
        else searchHidden();
        if (checkForMaterialsZoneToExtract) extractMaterials();
    }

    void searchBelow()
    {
        var down = -playerTransform.Up;
        var found = Physics.Raycast(hips, down, out var hit, raycastDistance, layerToCheck);
        if (found && hit.Collider.Transform == playerTransform)
            found = Physics.Raycast(hit.Point + down * 0.01f, down, out hit, raycastDistance, layerToCheck);
        if (found)
        {
            lastSurfaceDetected = hit.Collider.SceneObject;
            attackPosition = hit.Point;
            attackNormal = hit.Normal;
        }
        checkSurface();
    }

    void searchHidden()
    {
        foreach (var hidden in SceneObject.FindComponents<hiddenMeleeSurface>())
        {
            if (!hidden.isSurfaceEnabled() || !isWithin(maxDistanceToHiddenSurfaces, hidden)) continue;
            lastSurfaceDetected = hidden.SceneObject;
            if (!Physics.Raycast(hips, hidden.Transform.Position - hips, out var hit, raycastDistance, layerToCheck)) continue;
            (attackPosition, attackNormal) = (hit.Point, hit.Normal);
            checkSurface();
        }
    }

    bool isWithin(float metres, Component thing) => Vector3.Distance(thing.Transform.Position, playerTransform.Position) < metres;

    void extractMaterials()
    {
        materialsZoneSystemLocatedList = [.. SceneObject.FindComponents<materialsZoneSystem>()
            .Where(zone => zone.isMaterialsZoneEnabled() && isWithin(maxDetectionDistanceToExtract, zone))
            .Take(useMaxMaterialZonesToExtractAtSameTime ? maxMaterialZonesToExtractAtSameTime : int.MaxValue)];

        foreach (var zone in materialsZoneSystemLocatedList)
        {
            if (!zone.canBeExtractedByExternalElementsEnabled || zone.materialsZoneEmpty) continue;
            zone.checkMaterialZoneToExtractExternally();
            zone.setMaterialsZoneFullState(false);
        }
    }

    public void checkSurface()
    {
        var melee = mainGrabbedObjectMeleeAttackSystem;
        if (!searchSurfaceEnabled || !melee || !melee.grabbedObjectMeleeAttackActive) return;
        if (showDebugPrint)
            Log.Write(lastSurfaceDetected ? "checking surface " + lastSurfaceDetected.Name : "SURFACE NOT FOUND BY TRIGGER!!!!!!!!!!");

        meleeAttackSurfaceInfo surface = null;
        if (lastSurfaceDetected && !melee.meetSurface(lastSurfaceDetected, out surface)) return;
        var counts = surface && surface.isSurfaceEnabled();
        melee.checkSurfaceFoundOnAttackToProcess(counts ? surface.surfaceName : surfaceInfoOnMeleeAttackNameForSwingOnAir,
            surfaceLocated: counts || !surface, attackPosition, attackNormal, ignoreBounceEvent: false, ignoreSoundOnSurface: false);
    }
}

/// <summary>Something buried, which a blow into the ground nearby reaches.</summary>
public class hiddenMeleeSurface : Component
{
    public bool hiddenSurfaceEnabled = true;

    public bool isSurfaceEnabled() => hiddenSurfaceEnabled;
    public void setHiddenSurfaceEnabledState(bool state) => hiddenSurfaceEnabled = state;
}
