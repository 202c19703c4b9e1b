/*
 * Keeps the body's weak spots in advancedSettings.weakSpots and ties the damage receivers on its
 * limbs to this health. The list is filled from the humanoid bones or spot by spot, and the
 * position queries walk it, measuring from each spot's transform as it is now, so the answers
 * follow the moving body. Receivers are separate components that are found or added in the
 * hierarchy and bound through setCharacter. Adding a spot does not bind one, so
 * updateDamageReceivers has to follow where that matters. The two ragdoll methods work as a pair
 * through customDamageReceiverList.
 */
namespace Zelmar;

/// <summary>The body's weak spots, and the receivers on its limbs through which it is hit.</summary>
public partial class health
{
    /// <summary>
    /// One row becomes one spot, with no instant kill. Thighs and upper arms get 2, shins and
    /// forearms 0.5.
    /// </summary>
    static readonly (HumanBone bone, string name, float damageMultiplier)[] humanoidWeakSpots =
    [
        (HumanBone.Head, "Head", 1),
        (HumanBone.Chest, "Upper Body", 2),
        (HumanBone.Spine, "Lower Body", 2),
        (HumanBone.LeftUpperLeg, "Upper Left Leg", 2),
        (HumanBone.LeftLowerLeg, "Lower Left Leg", 0.5f),
        (HumanBone.RightUpperLeg, "Upper Right Leg", 2),
        (HumanBone.RightLowerLeg, "Lower Right Leg", 0.5f),
        (HumanBone.LeftUpperArm, "Upper Left Arm", 2),
        (HumanBone.LeftLowerArm, "Lower Left Arm", 0.5f),
        (HumanBone.RightUpperArm, "Upper Right Arm", 2),
        (HumanBone.RightLowerArm, "Lower Right Arm", 0.5f),
    ];

    public void setHumanoidWeaKSpots()
    {
        // Only the first child is searched, inactive objects included, so the model has to sit
        // there. The count is checked first because a childless object has no child 0.
        var model = Transform.ChildCount > 0 ? Transform.GetChild(0).GetComponentInChildren<Animator>(true) : null;
        if (!model) return;

        // Cleared only once a model is found, so without one the old list survives. Without
        // clearing, a second call would double every spot.
        advancedSettings.weakSpots.Clear();
        // A bone the model lacks gives no spot, so the list can be shorter than the table and its
        // indices need not match the rows.
        foreach (var (bone, spotName, damageMultiplier) in humanoidWeakSpots)
            if (model.GetBone(bone) is { } found) addWeakSpot(found, spotName, damageMultiplier, false);
        updateDamageReceivers();
    }

    /// <summary>
    /// Appends without looking for a spot of the same name or transform.
    /// </summary>
    public void addWeakSpot(Transform spotTransform, string spotName, float damageMultiplier, bool killedInOneShot) =>
        advancedSettings.weakSpots.Add(new()
        {
            spotTransform = spotTransform, name = spotName, damageMultiplier = damageMultiplier,
            killedWithOneShoot = killedInOneShot
        });

    /// <summary>
    /// Flattens the spots to a multiplier of 1 and no instant kill. The former values are not kept,
    /// while names and transforms stay.
    /// </summary>
    public void resetWeakSpotDamageMultipliers()
    {
        foreach (var spot in advancedSettings.weakSpots)
        {
            spot.damageMultiplier = 1;
            spot.killedWithOneShoot = false;
        }
    }

    public void activateAllEventsOnEmptyHealthAmountOnWeakSpotsList()
    {
        foreach (var spot in advancedSettings.weakSpots) spot.eventOnEmtpyHealthAmountOnSpot.Invoke();
    }

    public void activateAllEventsOnDamageWeakSpotsList()
    {
        foreach (var spot in advancedSettings.weakSpots) spot.damageFunction.Invoke();
    }

    // ---- questions

    public bool characterHasWeakSpotList() => advancedSettings.useWeakSpots;

    /// <summary>
    /// A spot without a transform counts as lying at this object's own position, so it can still be
    /// the nearest.
    /// </summary>
    Vector3 positionOf(weakSpot spot) => spot.spotTransform ? spot.spotTransform.Position : Transform.Position;

    /// <summary>-1 when there are none.</summary>
    public int getClosesWeakSpotIndex(Vector3 collisionPosition)
    {
        // Squares order distances just as well and save the root: 1.5 m and 2 m compare as 2.25
        // and 4. On a tie the earlier spot wins.
        var (closest, distance) = (-1, float.PositiveInfinity);
        for (var i = 0; i < advancedSettings.weakSpots.Count; i++)
        {
            var d = Vector3.DistanceSquared(positionOf(advancedSettings.weakSpots[i]), collisionPosition);
            if (d < distance)
            {
                closest = i;
                distance = d;
            }
        }
        return closest;
    }

    public bool checkIfWeakSpotListContainsTransform(Transform transformToCheck) =>
        advancedSettings.weakSpots.Exists(spot => spot.spotTransform == transformToCheck);

    public bool checkIfDamagePositionIsCloseEnoughToWeakSpotByName(Vector3 collisionPosition, List<string> weakSpotNameList,
        float maxDistanceToWeakSpot)
    {
        // Takes the first spot in list order that is both near and named, not the nearest one. The
        // limit itself is outside, so a distance of 0 finds nothing.
        var found = advancedSettings.weakSpots.Find(
            spot => Vector3.Distance(positionOf(spot), collisionPosition) < maxDistanceToWeakSpot && weakSpotNameList.Contains(spot.name));
        Log.WriteIf(showDamageReceivedDebugInfo,
            found is null ? "Weak spot close enough to position not found" : $"Weak spot close enough to position found {found.name}");
        return found is not null;
    }

    /// <summary>A distance of 0 is no limit.</summary>
    public Vector3 getClosestWeakSpotPositionToPosition(Vector3 positionToCheck, List<string> weakListNameToCheck, bool checkWeakListName,
        float maxDistanceToBodyPart)
    {
        // The limit is the starting best distance, so one comparison serves for both. With a limit
        // of 2, a spot at 1.5 is taken and lowers the bar to 1.5; one at exactly 2 is not. If none
        // qualifies, noPosition comes back.
        var (closest, distance) = (noPosition, maxDistanceToBodyPart == 0 ? float.PositiveInfinity : maxDistanceToBodyPart);
        foreach (var spot in advancedSettings.weakSpots)
        {
            // Here a spot without a transform is skipped, not placed at the body as positionOf
            // does. The names are read only when checkWeakListName is set.
            if (!spot.spotTransform || checkWeakListName && !weakListNameToCheck.Contains(spot.name)) continue;
            var d = Vector3.Distance(spot.spotTransform.Position, positionToCheck);
            if (d < distance)
            {
                closest = spot.spotTransform.Position;
                distance = d;
            }
        }
        return closest;
    }

    /// <summary>Where a thrown knife that hit here stays.</summary>
    public Transform getTransformToAttachWeaponsByClosestPosition(Vector3 positionToCheck)
    {
        var (closest, distance) = (default(Transform), float.PositiveInfinity);
        foreach (var spot in advancedSettings.weakSpots)
        {
            // A spot offers either its own bone or a separate attachment point. One with neither
            // is passed over, and the result is null when no spot offers a place.
            var place = spot.useBoneTransformToAttachWeapons ? spot.spotTransform : spot.transformToAttachWeapons;
            if (!place) continue;
            var d = Vector3.Distance(place.Position, positionToCheck);
            if (d < distance)
            {
                closest = place;
                distance = d;
            }
        }
        return closest;
    }

    // ---- receivers on the limbs

    void startDamageReceivers()
    {
        // Either one receiver on this object answers for the whole body, or those already on the
        // children do; this second way adds none.
        if (!checkDamageReceiverOnChildrenTransform)
        {
            if (!mainDamageReceiver) addDamageReceiverToObject();
            return;
        }

        foreach (var receiver in GetComponentsInChildren<characterDamageReceiver>(true))
        {
            receiver.setCharacter(SceneObject, this);
            damageReceiverList.Add(receiver);
            if (showWeakSpotsInScannerMode && weakSpotMesh && receiver.GetComponent<Collider>()) addWeakSpotMesh(receiver.Transform);
        }
    }

    /// <summary>The coloured body part that the scanner shows.</summary>
    void addWeakSpotMesh(Transform bodyPart)
    {
        var mesh = SceneObject.Instantiate(weakSpotMesh, bodyPart.Position, bodyPart.Rotation, bodyPart);
        // As a child with a local scale of one, the mesh takes on the limb's own scale.
        mesh.Transform.LocalScale = Vector3.One;

        var spot = advancedSettings.weakSpots.Find(spot => spot.spotTransform == bodyPart);
        var renderer = mesh.GetComponentInChildren<Renderer>(true);
        // A limb that is no weak spot keeps its mesh in the prefab's colours.
        if (spot is null || !renderer) return;
        foreach (var material in renderer.Materials) material.Color = spot.weakSpotColor.WithAlpha(weakSpotMeshAlphaValue);
    }

    public void addDamageReceiverToObject()
    {
        mainDamageReceiver = SceneObject.GetOrAddComponent<characterDamageReceiver>();
        mainDamageReceiver.setCharacter(SceneObject, this);
    }

    /// <summary>
    /// Rebinds only receivers that already sit on a spot's transform; it adds none.
    /// </summary>
    public void updateDamageReceivers()
    {
        foreach (var spot in advancedSettings.weakSpots)
        {
            var receiver = spot.spotTransform ? spot.spotTransform.GetComponent<characterDamageReceiver>() : null;
            if (receiver) receiver.setCharacter(SceneObject, this);
        }
        Log.Write($"Damage receivers of {Name} have been updated");
    }

    /// <summary>
    /// Reaches receivers on the whole hierarchy, weak spot or not, and also passes on whether their
    /// own health pools are ignored.
    /// </summary>
    public void updateCharacterDamageReceiverOnObject()
    {
        foreach (var receiver in GetComponentsInChildren<characterDamageReceiver>(true))
        {
            receiver.setCharacter(SceneObject, this);
            receiver.setIgnoreUseHealthAmountOnSpot(ignoreUseHealthAmountOnSpot);
        }
    }

    public void addDamageReceiversToRagdoll()
    {
        if (!ragdollManager) return;

        // The receiver check runs again for each collider, so an object with several solid
        // colliders gets just one receiver. Triggers get none.
        foreach (var collider in GetComponentsInChildren<Collider>(true))
            if (!collider.IsTrigger && !collider.GetComponent<characterDamageReceiver>())
                collider.SceneObject.AddComponent<characterDamageReceiver>().setCharacter(SceneObject, this);

        // Gathered afresh from the hierarchy, so it also holds receivers that were there before,
        // and removeDamageReceiversFromRagdoll destroys those too.
        customDamageReceiverList = [.. GetComponentsInChildren<characterDamageReceiver>(true)];
        Log.Write("Damage receivers added to ragdoll");
        Log.Write($"{customDamageReceiverList.Count}");
    }

    public void removeDamageReceiversFromRagdoll()
    {
        if (!ragdollManager) return;

        foreach (var receiver in customDamageReceiverList) SceneObject.DestroyNow(receiver);
        customDamageReceiverList.Clear();
        Log.Write("Damage receivers removed from ragdoll");
    }

    /// <summary>
    /// Works once per filling: the list is emptied at the end, so a second call does nothing until
    /// new transforms are added. A receiver already on a part is reused.
    /// </summary>
    public void setCustomTransformListDamageReceiver()
    {
        foreach (var bodyPart in customTransformListDamageReceiver)
            if (bodyPart) bodyPart.SceneObject.GetOrAddComponent<characterDamageReceiver>().setCharacter(SceneObject, this);
        customTransformListDamageReceiver.Clear();
    }
}
