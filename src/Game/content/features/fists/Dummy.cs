/*
 * Lays out a practice area with a mat, two signs and two opponents, and runs those opponents.
 * Furnish builds a template for either opponent and places a copy through Put, which also tells
 * the copy where its home is. From then on OnFrame looks for the player about twice a second,
 * sends the opponent home when the player is far off, and has it strike when he is close. Without
 * a home it does nothing.
 */
namespace Game.Content;

/// <summary>Stands on its mat at the Dojo, takes a beating, and comes back for more. One that has fists answers in kind.</summary>
public sealed class Dummy : Component
{
    const float Reach = 2.6f, Unwatched = 15, Pause = 2.4f;

    static SceneObject still, sparring;

    public playerComponentsManager Hub;

    Transform home;
    Transform visitor;
    float nextMove;

    public static void Furnish(Site dojo)
    {
        // The templates stay in static fields, so furnishing again reuses them instead of building
        // new ones.
        if (!still) still = Template("Dummy", Looks.Thug);
        if (!sparring) sparring = Template("Sparring Partner", Looks.Brute, new FistsFeature { Damage = 4 });

        dojo.Box("Mat", new(-12, 0, -12), new(16, 0.02f, 10), Color.Hex(0x8C4A42), solid: false);
        dojo.Spot("Dummies", new(-16, 0, -15));
        dojo.Spot("Sparring", new(-7, 0, -15));
        InfoPanel.At(dojo, new(-18.5f, 0, -17.5f), "Fists",
            "[Close Combat/Attack] punches and [Close Combat/Heavy Attack] kicks. Press again for the next blow, in a jump too.");
        InfoPanel.At(dojo, new(-4.5f, 0, -17.5f), "Defence",
            "Hold [Close Combat/Block] to block. At the last moment it parries, and [Movement/Dash] slows everybody down.");
        Put(dojo, still, new(-16, 0, -12));
        Put(dojo, sparring, new(-7, 0, -11));
    }

    public static void Put(Site site, SceneObject template, Vector3 feet)
    {
        var spot = site.Spot("Mat Place", feet, yaw: 180).Transform;
        Character.Spawn(template, spot.Position, yaw: 180).GetComponent<Dummy>().home = spot;
    }

    public static SceneObject Template(string name, Look look, params Feature[] uses)
    {
        var dummy = Character.AI(name, look, Tags.Enemy, uses);
        dummy.Add<Dummy>().Hub = dummy.Hub;
        dummy.Body.GetComponent<mapObjectInformation>().typeName = MapIcons.Practice;
        dummy.Health.resurrectAfterDelayEnabled = true;
        dummy.Health.resurrectDelay = 4;
        dummy.Health.eventToResurrectAfterDelay.Bind(dummy.Hub.mainRagdollActivator, static fall => fall.checkLastCheckpoint());
        return dummy.Root;
    }

    protected override void OnFrame()
    {
        if (!home || Time.Now < nextMove) return;
        // This limits the search and the measuring to one round in half a second; a blow below
        // replaces it with the longer Pause.
        nextMove = Time.Now + 0.5f;
        if (!visitor) visitor = ZLM_Utils.findMainPlayerTransformOnScene();
        if (!visitor || Hub.mainPlayerController.ragdollCurrentlyActive) return;

        var distance = Vector3.Distance(visitor.Position, Transform.Position);
        if (distance > Unwatched && Vector3.Distance(home.Position, Transform.Position) > 1) Character.Move(Hub, home);
        // Between 2.6 and 15 metres it just stands. Without a close combat system it doesn't
        // strike, whatever it holds.
        if (distance > Reach || !Hub.mainCloseCombatSystem) return;
        if (Hub.mainGrabbedObjectMeleeAttackSystem)
            Hub.mainGrabbedObjectMeleeAttackSystem.activateGrabbedObjectMeleeAttack(MeleeFeature.Regular);
        else Hub.mainCloseCombatSystem.useAttack(FistsFeature.Punch);
        nextMove = Time.Now + Pause;
    }
}
