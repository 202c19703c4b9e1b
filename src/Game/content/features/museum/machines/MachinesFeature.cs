/*
 * Registers the night star as an item and furnishes the museum by calling each machine's AddTo in
 * turn.
 */
namespace Game.Museum;

/// <summary>What moves in the museum: clock and planets, drawers, gears and plates, lifts and platforms, beams.</summary>
public sealed class MachinesFeature : Feature
{
    public override void AddItems(Catalog catalog) =>
        Catalog.Needed(catalog.Add(Catalog.Supplies, NightStar.Item, "It shines by itself, and everybody wants it.", NightStar.Model()));

    public override void Furnish(MuseumPlan museum)
    {
        NightClock.AddTo(museum);
        DoorHologram.AddTo(museum, Doorways.Hall);
        Cloaks.AddTo(museum);
        Exhibits.AddTo(museum);
        var machines = museum.SiteOf(Rooms.Machines);
        PlateGate.AddTo(machines);
        FanBridge.AddTo(machines);
        // The argument is evaluated first, so the lift in the Well exists before the gears that
        // power it. The vault lift and the night star below depend on each other likewise.
        GearTrain.AddTo(machines, WellLift.AddTo(museum));
        WellCrossing.AddTo(museum);
        MusicRoom.AddTo(museum);
        BeamGallery.AddTo(museum);
        NightStar.AddTo(museum, VaultLift.AddTo(museum));
    }
}
