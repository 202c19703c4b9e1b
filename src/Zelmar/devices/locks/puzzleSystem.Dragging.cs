/*
 * Holds one piece at a time and pulls it after the finger through the velocity of its body.
 * readTouch sends a new touch to grab, the later ones of the same finger to drag and its end to
 * dropObject. grab changes the piece's rotation freeze and collider material and remembers the old
 * ones; dropObject restores them, so a hold has to end there. The input methods set rotatingObject
 * and holdDistance, which drag reads the next time it runs.
 */
namespace Zelmar;

/// <summary>The piece in hand.</summary>
public partial class puzzleSystem
{
    /// <summary>Nearer to the eye one couldn't see what it is.</summary>
    const float nearestHold = 0.25f;

    public LayerMask layer;
    /// <summary>How far the hand reaches.</summary>
    public float maxRaycastDistance;
    /// <summary>
    /// Speed for each unit of distance to the target: at 8, a piece that is 0.5 away moves at 4 and
    /// slows down as it comes near.
    /// </summary>
    public float dragVelocity = 8;
    public float changeHoldDistanceSpeed = 2;
    public bool freezeRotationWhenGrabbed;
    public bool useColliderMaterialWhileGrabbed;
    public PhysicsMaterial grabbedColliderMaterial;

    public bool objectCanBeRotated;
    /// <summary>Degrees for each frame of a full stick.</summary>
    public float rotateSpeed;
    public bool horizontalRotationEnabled = true, verticalRotationEnabled = true;
    /// <summary>A piece that nobody turns faces the way the camera does.</summary>
    public bool rotateToCameraInFixedPosition;
    public float rotationSpeed;

    SceneObject currentGrabbedObject;
    Body currentGrabbedObjectRigidbody;
    Collider grabbedObjectCollider;
    PhysicsMaterial originalGrabbedColliderMaterial;
    bool freezesRotation;
    /// <summary>
    /// Depth along the camera's forward axis, not the straight distance to the piece.
    /// </summary>
    float currentDistanceGrabbedObject;
    int holdingFinger;
    bool rotatingObject;
    heldChange holdDistance;
    Routine rotationReset;

    bool touching => currentGrabbedObject;

    void readTouch(Touch touch)
    {
        var camera = user.mainPlayerCamera.getMainCamera();
        if (!touching)
        {
            // A hold starts with a fresh touch, so a finger that slides onto a piece does not pick
            // it up.
            if (touch.Phase == TouchPhase.Began) grab(touch, camera);
            return;
        }
        if (touch.Finger != holdingFinger) return;
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) dropObject();
        else if (touch.Phase != TouchPhase.Began) drag(touch, camera);
    }

    void grab(Touch touch, Camera camera)
    {
        var ray = camera.ScreenRay(touch.Position);
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit, maxRaycastDistance, layer, hitTriggers: false)) return;
        // The ray may hit a child of a piece; canBeDragged leads back to the piece itself, whose
        // body is the one to move.
        var piece = canBeDragged(hit.Collider.SceneObject);
        var body = piece ? piece.GetComponent<Body>() : null;
        // drag moves a piece by its velocity, which does not move a kinematic body.
        if (!body || body.IsKinematic) return;

        currentGrabbedObject = piece;
        currentGrabbedObjectRigidbody = body;
        grabbedObjectCollider = hit.Collider;
        holdingFinger = touch.Finger;
        // A piece 3 ahead of the camera and 4 to the side has depth 3, though it is 5 away. drag
        // uses the same measure, so the piece does not jump when it is picked up.
        currentDistanceGrabbedObject = Vector3.Dot(piece.Transform.Position - camera.Transform.Position, camera.Transform.Forward);
        body.Velocity = Vector3.Zero;
        // Has to be read before the next line overwrites it; dropObject writes it back.
        freezesRotation = body.FreezeRotation;
        if (freezeRotationWhenGrabbed) body.FreezeRotation = true;
        if (!useColliderMaterialWhileGrabbed) return;
        originalGrabbedColliderMaterial = grabbedObjectCollider.Material;
        grabbedObjectCollider.Material = grabbedColliderMaterial;
    }

    void drag(Touch touch, Camera camera)
    {
        var (eye, piece) = (camera.Transform, currentGrabbedObject.Transform);
        var way = camera.ScreenRay(touch.Position).Direction;
        // Stretches the ray until it reaches the held depth: at depth 2 and 60 degrees off the
        // axis the dot product is 0.5, so the target lies 4 along the ray. The floor of 0.1 keeps
        // the division from blowing up or changing sign for steep rays.
        var target = eye.Position + way * (currentDistanceGrabbedObject / MathF.Max(0.1f, Vector3.Dot(way, eye.Forward)));
        currentGrabbedObjectRigidbody.Velocity = dragVelocity * (target - piece.Position);

        // Turning by hand goes before facing the camera; both at once would work against each
        // other.
        if (rotatingObject) turnByStick(piece);
        else if (rotateToCameraInFixedPosition)
            piece.Rotation = Maths.Slerp(piece.Rotation, Maths.LookRotation(eye.Forward), Time.Delta * rotationSpeed);
        changeHoldDistance();
    }

    void turnByStick(Transform piece)
    {
        var turn = user.mainPlayerInputManager.getPlayerMovementAxis() * (rotateSpeed * ZLM_Utils.nominalFrames);
        if (horizontalRotationEnabled) piece.Rotate(Vector3.Up, -turn.X);
        if (verticalRotationEnabled) piece.Rotate(Vector3.Right, turn.Y);
    }

    void changeHoldDistance()
    {
        // The upper bound is raised to nearestHold if the reach is shorter, since Math.Clamp
        // throws when its minimum exceeds its maximum.
        currentDistanceGrabbedObject = Math.Clamp(
            currentDistanceGrabbedObject + holdDistance.take() * changeHoldDistanceSpeed * Time.Delta,
            nearestHold, MathF.Max(nearestHold, maxRaycastDistance));
    }

    public void checkIfObjectGrabbed(SceneObject objectToCheck)
    {
        // Lets go of the given piece if it is the one in hand; another piece leaves the hold as it
        // is.
        if (objectToCheck && objectToCheck == currentGrabbedObject) dropObject();
    }

    public void dropObject()
    {
        // A piece that is let go must not go on turning back by itself.
        StopRoutine(rotationReset);
        if (currentGrabbedObjectRigidbody) currentGrabbedObjectRigidbody.FreezeRotation = freezesRotation;
        if (useColliderMaterialWhileGrabbed && grabbedObjectCollider) grabbedObjectCollider.Material = originalGrabbedColliderMaterial;
        currentGrabbedObject = null;
        currentGrabbedObjectRigidbody = null;
        grabbedObjectCollider = null;
        rotatingObject = false;
        // Clears a held button or wheel notch, which would otherwise move the next piece.
        holdDistance = default;
    }

    public void resetCurrentObjectRotation()
    {
        StopRoutine(rotationReset);
        if (touching) rotationReset = StartRoutine(turnBack(currentGrabbedObject.Transform));
    }

    IEnumerator turnBack(Transform piece)
    {
        // A start rotation is known just for pieces that OnStart recorded; others turn to no
        // rotation at all.
        var goal = grabableObjectsInfoList.Find(start => start.grabableTransform == piece)?.originalRotation ?? Quaternion.Identity;
        while (piece && Maths.Angle(piece.Rotation, goal) > 0.1f)
        {
            // Covers a share of the angle that is left, so it slows towards the end and stops
            // within 0.1 degrees. rotateSpeed also sets the stick's turning, so a change to it
            // affects both.
            piece.Rotation = Maths.Slerp(piece.Rotation, goal, Time.Delta * rotateSpeed);
            yield return null;
        }
    }

    // ---- what its user presses

    public void inputSetRotateObjectState(bool state)
    {
        // Just the start is checked. An end gets through in any state, so turning cannot stay
        // switched on.
        if (state && (!usingPuzzle || !objectCanBeRotated || !touching)) return;
        rotatingObject = state;
        // Physics must not spin the piece while the stick turns it. Afterwards it stays frozen if
        // the grab asks for that or if it was frozen before.
        if (touching) currentGrabbedObjectRigidbody.FreezeRotation = state || freezeRotationWhenGrabbed || freezesRotation;
    }

    public void inputIncreaseObjectHolDistanceByButton(bool state)
    {
        // A release gets through even when nothing is held, so the button does not stay down.
        if (!state || usingPuzzle && touching) holdDistance.holdMore(state);
    }

    public void inputDecreaseObjectHolDistanceByButton(bool state)
    {
        if (!state || usingPuzzle && touching) holdDistance.holdLess(state);
    }

    public void inputSetObjectHolDistanceByMouseWheel(bool state)
    {
        if (usingPuzzle && touching) holdDistance.notch(isMore: state);
    }

    public void inputResetPuzzle()
    {
        if (!usingPuzzle || !canResetObjectsWhileUsing || puzzleSolved) return;
        // With a piece in hand just that piece is turned back, and the others keep their places.
        if (touching) resetCurrentObjectRotation();
        else resetObjects();
    }
}
