namespace Game.Museum;

/// <summary>
/// Lets the hands take hold of something that is turned or pushed where it is, and never carried off. It is offered while it has
/// the tag of things that can be grabbed.
/// </summary>
sealed class HandHold : Component
{
    public SceneObject Thing;

    public static void AddTo(SceneObject thing, Vector3 reach)
    {
        thing.Layer = GameLayers.LooseThings;
        thing.AddComponent<outlineObjectSystem>();
        var space = Triggers.ForPeople("Hand Hold", thing.Transform, reach);
        space.Transform.LocalPosition = Vector3.Down * reach.Y / 2;
        space.AddComponent<HandHold>().Thing = thing;
    }

    protected override void OnTriggerStay(Collider other) => Offer(other, Thing.Tag == Tags.Box);
    protected override void OnTriggerExit(Collider other) => Offer(other, false);

    void Offer(Collider visitor, bool state)
    {
        var hands = visitor.GetComponent<grabObjects>();
        if (!hands || hands.objectInphysicalObjectToGrabFoundList(Thing) == state) return;
        if (state) hands.addCurrentPhysicalObjectToGrabFound(Thing);
        else hands.removeCurrentPhysicalObjectToGrabFound(Thing);
    }
}
