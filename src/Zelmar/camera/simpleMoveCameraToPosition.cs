/*
 * Borrows a player's camera for a place in the scene and returns it on request. setCurrentPlayer
 * must have found a playerCamera before moveCamera does more than note the wanted state.
 * moveCamera first takes out or gives back the loan and then starts the glide, or settles the
 * camera at once when smoothing is off.
 */
namespace Zelmar;

/// <summary>Takes a player's camera to a spot in the scene, and brings it back.</summary>
public class simpleMoveCameraToPosition : Component
{
    public bool cameraMovementActive = true;
    public bool smoothCameraMovement = true;
    /// <summary>The way takes the same time however long it is.</summary>
    public bool useFixedLerpMovement = true;
    public float fixedLerpMovementSpeed = 2;
    public float cameraMovementSpeedThirdPerson = 1;
    public float cameraMovementSpeedFirstPerson = 0.2f;
    /// <summary>Its own object when empty.</summary>
    public SceneObject cameraPosition;

    public bool moveCameraActive;
    public SceneObject currentPlayer;

    playerCamera playerCameraManager;
    lensLoan loan;
    Routine cameraState;

    public bool movingCamera => cameraState is { IsRunning: true };

    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        playerCameraManager = hub ? hub.mainPlayerCamera : null;
    }

    public void stopMovement() => StopRoutine(cameraState);

    public void moveCamera(bool state)
    {
        moveCameraActive = state;
        if (!cameraPosition) cameraPosition = SceneObject;
        // A second call with true keeps the running loan and only starts the movement again.
        var isAway = loan is { isRunning: true };
        // Giving back needs a running loan, so a second moveCamera(false) after the return moves
        // nothing.
        if (!cameraMovementActive || !playerCameraManager || !state && !isAway) return;

        if (!state) loan.giveBack();
        else if (!isAway) loan = playerCameraManager.lendLens(cameraPosition.Transform, recalled: () => moveCameraActive = false);
        if (smoothCameraMovement) cameraState = playerCameraManager.moveLens(adjustCamera(playerCameraManager.getMainCamera().Transform));
        else playerCameraManager.settleLens(0);
    }

    IEnumerator adjustCamera(Transform camera) => useFixedLerpMovement
        ? moveEvenly(camera)
        : cameraGlide.home(camera,
            playerCameraManager.isFirstPersonActive() ? cameraMovementSpeedFirstPerson : cameraMovementSpeedThirdPerson,
            static () => Time.Delta, Maths.Lerp);

    IEnumerator moveEvenly(Transform camera)
    {
        // Fixed start values make the pace even: each step is measured from them and not from
        // where the camera is now.
        var (position, rotation) = (camera.LocalPosition, camera.LocalRotation);
        for (var progress = 0f; progress < 1 && camera;)
        {
            // A speed of 2 takes half a second; zero or less finishes in one step instead of
            // looping for ever.
            progress += fixedLerpMovementSpeed > 0 ? Time.Delta * fixedLerpMovementSpeed : 1;
            cameraGlide.bringHome(camera, position, rotation, Vector3.Zero, progress);
            yield return null;
        }
    }
}
