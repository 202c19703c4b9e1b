namespace Game.Content;

/// <summary>What moves in the museum: clock and planets, drawers, gears and plates, lifts and platforms, beams.</summary>
public sealed class MachinesFeature : Feature
{
    public override void Furnish(MuseumPlan museum)
    {
        var machines = museum.SiteOf(Rooms.Machines);
        PlateGate.AddTo(machines);
        FanBridge.AddTo(machines);
        GearTrain.AddTo(machines, WellLift.AddTo(museum));
        WellCrossing.AddTo(museum);
        MusicRoom.AddTo(museum);
        VaultLift.AddTo(museum);
    }
}
