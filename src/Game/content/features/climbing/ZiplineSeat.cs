namespace Game.Content;

/// <summary>The place below a zipline's handle: it fetches the rider from where he stands, and has him hang.</summary>
public sealed class ZiplineSeat : Component
{
    static readonly Vector3 belowHandle = new(0, -ClimbMoves.HandleHeight, 0);

    public zipline Line;

    /// <summary>For the device's use, in place of the zipline's own operation.</summary>
    public void Use()
    {
        if (!Line.currentPlayer) return;
        var rider = Line.currentPlayer.GetComponent<playerController>();
        var stands = rider.Transform.Position;
        Line.activateZipLine();
        if (Line.usingZipline) KeepOn(Carry(rider, stands), on =>
        {
            rider.animator.SetBool(ClimbStates.OnZipline, on);
            Line.GetComponent<deviceStringAction>().changeActionName(on);
            Line.deviceManager.reloadDeviceStringActionOnPlayer();
        });
    }

    IEnumerator Carry(playerController rider, Vector3 stands)
    {
        Transform.Position = stands;
        rider.setOnGroundAnimatorIDValue(false);
        while (Line.usingZipline)
        {
            Transform.LocalPosition = Maths.Lerp(Transform.LocalPosition, belowHandle, Time.Delta * 14);
            yield return null;
        }
    }
}
