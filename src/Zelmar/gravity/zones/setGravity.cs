namespace Zelmar;

/// <summary>A zone that gives whatever enters or leaves a new gravity. This file says whom, and which way they fall.</summary>
public partial class setGravity : Component
{
    public enum triggerType { enter, exit, both }

    // ---- whom
    public triggerType typeOfTrigger;
    public bool useWithPlayer;
    public string playerTag = "Player";
    public bool useWithNPC;
    public string friendTag = "friend";
    public string enemyTag = "enemy";
    public bool useWithVehicles;
    public bool useWithAnyRigidbody;
    /// <summary>Only bodies that are marked for it, or have a gravity of their own already.</summary>
    public bool checkOnlyForArtificialGravitySystem;
    public bool useInitialObjectsOnGravityList;
    public List<SceneObject> initialObjectsOnGravityList = new();

    // ---- which gravity; without any of these, things fall along the zone's up
    public bool setRegularGravity;
    public bool useCustomGravityDirection;
    public Vector3 customGravityDirection;
    public bool useCenterPoint;
    public Transform centerPoint;
    public bool useCenterPointList;
    public List<Transform> centerPointList = new();
    public bool useCenterIfPointListTooClose = true;
    /// <summary>Handed on as it is: characters fall for a negative force, bodies for a positive one.</summary>
    public bool setCustomGravityForce;
    public float customGravityForce;
    public Transform targetParent;

    public bool useAnimation = true;
    public string animationName = "arrowAnim";
    public ClipPlayer mainAnimation;
    public bool showDebugPrint;

    bool initialObjectLisChecked;

    protected override void OnStart()
    {
        if (useAnimation && !mainAnimation) useAnimation = mainAnimation = GetComponent<ClipPlayer>();
        if (!centerPoint) centerPoint = Transform;
    }

    protected override void OnFrame()
    {
        if (useAnimation && !mainAnimation.IsPlaying(animationName)) mainAnimation.Play(animationName);
        if (initialObjectLisChecked) return;

        initialObjectLisChecked = true;
        if (!useInitialObjectsOnGravityList) return;
        foreach (var thing in initialObjectsOnGravityList)
            if (thing) checkObjectOnGravitySystem(thing, isEnter: true);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (typeOfTrigger != triggerType.exit) checkTriggerType(other, isEnter: true);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (typeOfTrigger != triggerType.enter) checkTriggerType(other, isEnter: false);
        else if (other) forgetVehicle(other.SceneObject);
    }

    /// <summary>For what is put into the zone, or taken out of it, without passing its border.</summary>
    public void checkObjectGravityOnEnter(SceneObject thing) => OnTriggerEnter(thing.GetComponent<Collider>());
    public void checkObjectGravityOnExit(SceneObject thing) => OnTriggerExit(thing.GetComponent<Collider>());

    public void checkTriggerType(Collider col, bool isEnter)
    {
        if (!col) return;
        // a character may have become a trigger inside, as in flight
        if (!col.IsTrigger || !isEnter && col.GetComponent<playerController>()) checkObjectOnGravitySystem(col.SceneObject, isEnter);
        else if (showDebugPrint) Log.Write($"{col.Name} is a trigger; part of a vehicle: {applyDamage.isVehicle(col.SceneObject)}");
    }

    public void checkObjectOnGravitySystem(SceneObject objectToChangeGravity, bool isEnter)
    {
        trace("Checking gravity on ", objectToChangeGravity);
        var tag = objectToChangeGravity.Tag;
        if (useWithPlayer && tag == playerTag || useWithNPC && (tag == friendTag || tag == enemyTag))
            changeCharacter(objectToChangeGravity, isEnter);
        // a character that the zone does not serve is no loose body either
        else if (!objectToChangeGravity.GetComponent<playerController>()) changeThing(objectToChangeGravity, isEnter);
    }

    /// <summary>The way things fall from there.</summary>
    public Vector3 getGravityDirection(Vector3 position)
    {
        if (useCustomGravityDirection) return customGravityDirection;
        if (!useCenterPoint) return Transform.Up;

        var goal = centerPoint ? centerPoint.Position : Transform.Position;
        var nearest = useCenterPointList ? artificialObjectGravity.nearestOf(centerPointList, position) : null;
        if (nearest && !(useCenterIfPointListTooClose && Vector3.Distance(position, nearest.Position) < Vector3.Distance(position, goal)))
            goal = nearest.Position;
        return (goal - position).Normalized;
    }

    void trace(string text, SceneObject about)
    {
        if (showDebugPrint) Log.Write(text + about.Name);
    }
}
