namespace Zelmar;

/// <summary>Shows where a launched projectile will come down, with an arc that hints at its way there.</summary>
public class launchTrayectory : Component
{
    /// <summary>Metres of chord for each metre of bulge, at a gravity of 1.</summary>
    const float flatness = 65;
    /// <summary>Ends closer in height than this count as level.</summary>
    const float level = 0.1f;
    const float iconLift = 0.08f;
    /// <summary>Nearer to the lens the line begins thinner, or it would be a wedge across the picture.</summary>
    const float fullWidthFrom = 4;

    // ---- where it ends
    public LayerMask layer;
    /// <summary>Without it, the ray is only as long as the maximum distance.</summary>
    public bool raycastCheckingEnabled = true;
    public bool useMaxDistanceWhenNoSurfaceFound;
    public float maxDistanceWhenNoSurfaceFound;
    public bool checkIfLockedCameraActive;
    public bool checkForPlayerCollider;
    public Collider playerCollider;

    // ---- the line
    public float width;
    public float numberOfPoints;
    public bool animateTexture;
    public float animationSpeed, tillingOffset;
    public Color textureColor;

    // ---- the mark at its end
    public bool showTargetPositionIcon, rotateTargetPositionIcon;
    /// <summary>Degrees a second.</summary>
    public float rotateTargetPositionIconSpeed;
    public SceneObject targetPositionIcon;

    public SceneObject character;
    public playerCamera mainPlayerCamera;
    /// <summary>On a vehicle it ends where those aim.</summary>
    public vehicleWeaponSystem mountedWeapons;
    public Transform mainCameraTransform, shootPosition;
    public LineRenderer lineRenderer;

    // ---- state

    public bool parableEnabled;
    /// <summary>There is an aimed point, on a surface or at the maximum distance.</summary>
    public bool rayColliding;
    public Vector3 rayPoint;
    public float hitDistance;

    float currentAnimationOffset;
    Routine mainCoroutine;

    public void setMainCameraTransform(Transform newCameraTransform) => mainCameraTransform = newCameraTransform;

    protected override void OnStart()
    {
        if (!parableEnabled) changeParableState(false);
    }

    public void changeParableState(bool state)
    {
        parableEnabled = state;
        if (lineRenderer) lineRenderer.Enabled = state;
        stopUpdateCoroutine();
        if (state) mainCoroutine = StartRoutine(updateCoroutine());
        else if (showTargetPositionIcon) targetPositionIcon.showIfThere(false);
    }

    public void stopUpdateCoroutine() => StopRoutine(mainCoroutine);

    /// <summary>At once too, or the line of the last throw would show for a moment.</summary>
    IEnumerator updateCoroutine()
    {
        while (true)
        {
            updateTrayectoryState();
            yield return Wait.PhysicsStep;
        }
    }

    public void updateTrayectoryState()
    {
        if (!parableEnabled || !shootPosition || !lineRenderer || !mainCameraTransform && !mountedWeapons) return;
        var ray = mountedWeapons ? mountedWeapons.aim
            : throwAids.aimingRay(mainCameraTransform, checkIfLockedCameraActive ? mainPlayerCamera : null);
        var reach = raycastCheckingEnabled ? float.PositiveInfinity : maxDistanceWhenNoSurfaceFound;
        var onSurface = mountedWeapons ? mountedWeapons.findAimed(layer, out var hit, reach)
            : throwAids.castPast(checkForPlayerCollider ? playerCollider : null, ray, reach, layer, out hit);

        lineRenderer.Enabled = rayColliding = onSurface || useMaxDistanceWhenNoSurfaceFound;
        if (rayColliding)
        {
            (rayPoint, hitDistance) =
                onSurface ? (hit.Point, hit.Distance) : (ray.At(maxDistanceWhenNoSurfaceFound), maxDistanceWhenNoSurfaceFound);
            draw(shootPosition.Position, rayPoint, Vector3.Distance(ray.Origin, shootPosition.Position));
        }
        if (showTargetPositionIcon && targetPositionIcon) updateShowTargetPositionIcon(onSurface, hit);
    }

    void draw(Vector3 startPosition, Vector3 endPosition, float fromLens)
    {
        var segments = Math.Max(1, (int)numberOfPoints);
        lineRenderer.PointCount = segments + 1;
        lineRenderer.StartWidth = width * MathF.Min(1, fromLens / fullWidthFrom);
        lineRenderer.EndWidth = width;
        for (var i = 0; i <= segments; i++) lineRenderer.SetPoint(i, getParablePoint(startPosition, endPosition, (float)i / segments));
        if (!animateTexture) return;

        currentAnimationOffset -= animationSpeed * Time.Delta * hitDistance * 0.05f;
        var material = lineRenderer.Material;
        (material.TextureScale, material.TextureOffset) = (new(tillingOffset * hitDistance * 0.2f, 1), new(currentAnimationOffset, 0));
        material.Color = textureColor;
    }

    /// <summary>In the open air there is nothing to lay it on.</summary>
    void updateShowTargetPositionIcon(bool onSurface, RaycastHit hit)
    {
        targetPositionIcon.SetActive(onSurface);
        if (!onSurface) return;

        var icon = targetPositionIcon.Transform;
        var lying = Maths.FromTo(icon.Up, hit.Normal) * icon.Rotation;
        if (rotateTargetPositionIcon) lying *= Quaternion.Euler(0, rotateTargetPositionIconSpeed * Time.Delta, 0);
        icon.SetPositionAndRotation(hit.Point + hit.Normal * iconLift, Quaternion.Normalize(lying));
    }

    public Vector3 getParablePoint(Vector3 start, Vector3 end, float t)
    {
        var (chord, up) = (end - start, character ? character.Transform.Up : Vector3.Up);
        // heights are told along this object's own up, which tips with the weapon that it is on
        var rise = Vector3.Dot(chord, Transform.Up);
        var outwards = MathF.Abs(rise) < level ? up : Maths.ProjectOnPlane(up, (chord - up * rise).Normalized).Normalized;
        return start + chord * t + outwards * (chord.Length() / flatness * Physics.Gravity.Length() * MathF.Sin(t * MathF.PI));
    }
}
