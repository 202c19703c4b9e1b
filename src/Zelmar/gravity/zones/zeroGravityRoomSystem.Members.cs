namespace Zelmar;

/// <summary>Who and what is in the room, and the gravity that they get on coming and going.</summary>
public partial class zeroGravityRoomSystem
{
    public bool objectsAffectedByGravity = true;
    public bool charactersAffectedByGravity = true;
    /// <summary>Both are signed like a character's: negative pulls.</summary>
    public bool changeGravityForceForObjects, changeGravityForceForCharacters;
    public float newGravityForceForObjects, newGravityForceForCharacters;

    /// <summary>What is never taken as an object, nor anything below it.</summary>
    public List<string> nonAffectedObjectsTagList = new();
    public List<string> charactersTagList = new();
    /// <summary>Whose gravity component is told the room.</summary>
    public string playerTag;

    public List<SceneObject> objectsInsideList = new();
    public List<SceneObject> charactersInsideList = new();
    public List<SceneObject> charactersInsideListAtStart = new();
    public bool addObjectsInsideParent;
    public Transform objectsInsideParent;

    public bool objectInsideRoom(SceneObject objectToCheck) => objectsInsideList.Contains(objectToCheck);
    public void addObjectToRoom(SceneObject objectToAdd) => checkObjectToAdd(objectToAdd);

    public void addObjectsToRoom(Transform parent)
    {
        foreach (var thing in looseBodiesUnder(parent)) checkObjectToAdd(thing);
    }

    static IEnumerable<SceneObject> looseBodiesUnder(Transform parent) => parent.GetComponentsInChildren<Body>()
        .Where(static body => !body.IsKinematic && body.GetComponent<Collider>()).Select(static body => body.SceneObject);

    public void checkObjectToAdd(SceneObject visitor)
    {
        if (!visitor) return;
        if (charactersTagList.Contains(visitor.Tag) && !charactersInsideList.Contains(visitor)) letCharacterIn(visitor);
        if (objectInsideRoom(visitor) || isSpared(visitor.Transform)) return;

        objectsInsideList.Add(visitor);
        setObjectInsideState(visitor);
    }

    bool isSpared(Transform part) => part && (nonAffectedObjectsTagList.Contains(part.SceneObject.Tag) || isSpared(part.Parent));

    /// <summary>Whatever is still within the room's bounds stays.</summary>
    public void checkObjectToRemove(SceneObject visitor)
    {
        if (!visitor) return;
        if (charactersInsideList.Contains(visitor))
        {
            if (!isWithinBounds(visitor)) forgetCharacter(visitor);
        }
        else if (objectInsideRoom(visitor) && !contains(visitor.Transform.Position)) removeObjectFromRoom(visitor);
    }

    // ---- characters

    /// <summary>
    /// Called for a character that becomes a ragdoll or gets into a vehicle: he no longer counts as inside, even if he still is.
    /// </summary>
    public void forgetCharacter(SceneObject character)
    {
        if (!charactersInsideList.Remove(character)) return;
        removeObjectFromRoom(character);

        // the next room may have taken it over already
        var gravity = character.GetComponent<gravitySystem>();
        if (!gravity || gravity.currentZeroGravityRoom && gravity.currentZeroGravityRoom != this) return;

        if (useSoundsOnCharacters) playSound(onExitingAudioElement);
        gravity.setCurrentZeroGravityRoom(null);
        if (!charactersAffectedByGravity) return;

        // a turn that is under way would refuse the one to the gravity outside
        if (useNewGravityOutside) gravity.stopRotateToSurface();
        giveGravity(gravity, regular: !useNewGravityOutside, outsideHasZeroGravity, upOf(outsideGravityDirectionTransform));
        if (changeGravityForceForCharacters) gravity.playerControllerManager.setOriginalGravityForceValue();
    }

    void letCharacterIn(SceneObject character)
    {
        charactersInsideList.Add(character);
        var gravity = character.GetComponent<gravitySystem>();
        if (!gravity || gravity.rotating || gravity.currentZeroGravityRoom == this) return;

        if (useSoundsOnCharacters) playSound(onEnteringAudioElement);
        if (character.Tag == playerTag) gravity.setCurrentZeroGravityRoom(this);
        giveRoomGravity(gravity);
    }

    void giveRoomGravity(gravitySystem gravity)
    {
        if (!gravity || !charactersAffectedByGravity) return;
        giveGravity(gravity, roomHasRegularGravity, roomHasZeroGravity, currentGravityDirection);
        if (changeGravityForceForCharacters)
            gravity.playerControllerManager.setGravityForceValue(setOriginal: false, newGravityForceForCharacters);
    }

    static void giveGravity(gravitySystem gravity, bool regular, bool zero, Vector3 direction)
    {
        if (regular || zero)
        {
            gravity.setZeroGravityModeOnState(!regular);
            // a driver isn't turned upright by that, so his up is set here
            if (regular && gravity.playerControllerManager.driving) gravity.setNormal(Vector3.Up);
            return;
        }

        gravity.setZeroGravityModeOnStateWithOutRotation(false);
        gravity.changeGravityDirectionDirectlyInvertedValue(direction, preserveVelocity: true);
    }

    bool isWithinBounds(SceneObject character)
    {
        var gravity = character.GetComponent<gravitySystem>();
        var feet = character.Transform.Position;
        var middle = gravity && gravity.gravityCenter ? gravity.gravityCenter.Position : feet;
        return contains(middle with { Y = feet.Y });
    }

    // ---- objects

    /// <summary>Gives a body the room's gravity. A character's body is left to its controller.</summary>
    public void setObjectInsideState(SceneObject thing)
    {
        var body = thing ? thing.GetComponent<Body>() : null;
        if (!body || thing.GetComponent<gravitySystem>()) return;

        // what is put down in the room crosses no border, and must get its weight back all the same when it drifts out
        if (!objectInsideRoom(thing)) objectsInsideList.Add(thing);
        var state = thing.GetOrAddComponent<grabbedObjectState>();
        state.insideZeroGravityRoom = true;
        state.currentZeroGravityRoom = this;

        giveGravity(body, regular: roomHasRegularGravity || !objectsAffectedByGravity, roomHasZeroGravity, currentGravityDirection);
        if (debugModeListActive) addDebugRecord(thing.Transform);
        if (changeGravityForceForObjects) setStrength(thing, setOriginal: false, -newGravityForceForObjects);
    }

    static void giveGravity(Body body, bool regular, bool zero, Vector3 direction)
    {
        if (!regular && !zero)
        {
            body.SceneObject.GetOrAddComponent<artificialObjectGravity>().setCurrentGravity(direction);
            return;
        }

        var own = body.GetComponent<artificialObjectGravity>();
        if (own) own.removeGravity();
        body.UseGravity = regular;
    }

    public void removeObjectFromRoom(SceneObject thing)
    {
        objectsInsideList.RemoveAll(inside => inside == thing);
        objectInfoList.RemoveAll(record => record.objectTransform == thing.Transform);
        var (state, body) = (thing.GetComponent<grabbedObjectState>(), thing.GetComponent<Body>());
        if (!state || state.currentZeroGravityRoom != this) return;

        state.insideZeroGravityRoom = false;
        state.currentZeroGravityRoom = null;
        var own = thing.GetComponent<artificialObjectGravity>();
        if (own && state.grabbed) own.removeJustGravityComponent();
        else if (own) own.removeGravityComponent();

        if (!body) return;
        if (!state.grabbed) body.UseGravity = true;
        if (useNewGravityOutside) giveGravity(body, regular: false, outsideHasZeroGravity, upOf(outsideGravityDirectionTransform));
    }

    // ---- strength

    /// <summary>Handed on as it is: characters fall for a negative force, objects for a positive one.</summary>
    public void setNewGravityForceValueForObjectsInsideRoom(float newValue) => setStrengthInside(setOriginal: false, newValue);
    public void setOriginalGravityForceValueForObjectsInsideRoom() => setStrengthInside(setOriginal: true, 0);

    void setStrengthInside(bool setOriginal, float force)
    {
        foreach (var thing in objectsInsideList)
            if (thing && changeGravityForceForObjects) setStrength(thing, setOriginal, force);

        foreach (var character in charactersInsideList)
        {
            var controller = character && changeGravityForceForCharacters ? character.GetComponent<playerController>() : null;
            if (controller) controller.setGravityForceValue(setOriginal, force);
        }
    }

    static void setStrength(SceneObject thing, bool setOriginal, float force)
    {
        var own = thing.GetComponent<artificialObjectGravity>();
        if (own) own.setGravityForceValue(setOriginal, force);
    }
}
