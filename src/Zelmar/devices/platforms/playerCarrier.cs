namespace Zelmar;

/// <summary>What lifts and gliding platforms have in common: players who stand on them ride along with their cameras.</summary>
public abstract class playerCarrier : Component
{
    public class passengersInfo
    {
        public Transform playerTransform;
        public playerController playerControllerManager;
    }

    public List<passengersInfo> passengersInfoList = new();

    /// <summary>The part that moves.</summary>
    protected virtual Transform carryingTransform => Transform;

    /// <summary>Each is listed once.</summary>
    public void addPassenger(Transform newPassenger)
    {
        if (isPassenger(newPassenger)) return;
        passengersInfoList.Add(new()
        {
            playerTransform = newPassenger, playerControllerManager = newPassenger.GetComponent<playerController>(),
        });
    }

    protected bool isPassenger(Transform character) => passengersInfoList.Exists(passenger => passenger.playerTransform == character);

    public void removePassenger(Transform newPassenger) =>
        passengersInfoList.RemoveAll(passenger => passenger.playerTransform == newPassenger);

    /// <summary>No father: the passenger gets off. One who has already stepped on to another carrier stays on that.</summary>
    public void setPlayerParent(Transform father, Transform newPassenger)
    {
        if (passengersInfoList.Find(passenger => passenger.playerTransform == newPassenger) is { } found) hold(found, father);
    }

    public void setAllPlayersParent(Transform father)
    {
        foreach (var passenger in passengersInfoList) hold(passenger, father);
    }

    void hold(passengersInfo passenger, Transform father)
    {
        var character = passenger.playerControllerManager;
        if (!character || !father && !isCarried(character)) return;
        character.setPlayerAndCameraParent(father);
        character.setMovingOnPlatformActiveState(father);
    }

    bool isCarried(playerController character) =>
        character.getCurrentTemporalPlayerParent() is var parent && parent && parent == carryingTransform;
}
