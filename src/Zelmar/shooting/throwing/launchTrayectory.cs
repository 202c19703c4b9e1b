namespace Zelmar;

/// <summary>Shows the arc that a launched projectile will take, and where it comes down.</summary>
public class launchTrayectory : Component
{
    /// <summary>Metres of chord for each metre of bulge, at a gravity of 1.</summary>
    const float flatness = 65;

    public LayerMask layer;
    public float width;
    public float numberOfPoints;
    public bool animateTexture;
    public float animationSpeed, tillingOffset;
    public Color textureColor;
    public bool raycastCheckingEnabled = true;
    public bool useMaxDistanceWhenNoSurfaceFound;
    public float maxDistanceWhenNoSurfaceFound;
    public bool checkIfLockedCameraActive;
    public bool showTargetPositionIcon, rotateTargetPositionIcon;
    public float rotateTargetPositionIconSpeed;
    public SceneObject targetPositionIcon;

    public SceneObject character;
    public playerCamera mainPlayerCamera;
    public Transform mainCameraTransform, shootPosition;
    public LineRenderer lineRenderer;

    public bool parableEnabled;
    float iconAngle;

    public void setMainCameraTransform(Transform newCameraTransform) => mainCameraTransform = newCameraTransform;

    protected override void OnCreate() => changeParableState(false);

    public void changeParableState(bool state)
    {
        parableEnabled = state;
        if (state) return;
        if (lineRenderer) lineRenderer.Enabled = false;
        targetPositionIcon.showIfThere(false);
    }

    protected override void OnLateFrame() => updateTrayectoryState();

    public void updateTrayectoryState()
    {
        if (!parableEnabled || !shootPosition || !lineRenderer) return;
        var locked = checkIfLockedCameraActive && mainPlayerCamera && !mainPlayerCamera.isCameraTypeFree();
        var ray = locked ? mainPlayerCamera.getCameraRaycastDirection() : mainCameraTransform.sightLine();
        var reach = raycastCheckingEnabled ? float.PositiveInfinity : maxDistanceWhenNoSurfaceFound;
        var found = weaponAids.castPast(character, ray, layer, out var hit, reach);

        lineRenderer.Enabled = found || useMaxDistanceWhenNoSurfaceFound;
        if (lineRenderer.Enabled) draw(shootPosition.Position, found ? hit.Point : ray.At(maxDistanceWhenNoSurfaceFound));
        if (!showTargetPositionIcon) return;

        targetPositionIcon.SetActive(found);
        if (!found) return;
        if (rotateTargetPositionIcon) iconAngle += rotateTargetPositionIconSpeed * Time.Delta;
        var lying = Maths.LookRotation(hit.Normal) * Quaternion.Euler(90, 0, 0) * Quaternion.Euler(0, iconAngle, 0);
        targetPositionIcon.Transform.SetPositionAndRotation(hit.Point + hit.Normal * 0.08f, lying);
    }

    void draw(Vector3 start, Vector3 end)
    {
        var segments = Math.Max(1, (int)numberOfPoints);
        (lineRenderer.PointCount, lineRenderer.StartWidth, lineRenderer.EndWidth) = (segments + 1, width, width);
        for (var i = 0; i <= segments; i++) lineRenderer.SetPoint(i, getParablePoint(start, end, (float)i / segments));
        if (!animateTexture) return;

        var (material, metres) = (lineRenderer.Material, Vector3.Distance(start, end));
        material.TextureOffset -= new Vector2(animationSpeed * Time.Delta * metres * 0.05f, 0);
        (material.TextureScale, material.Color) = (new(tillingOffset * metres * 0.2f, 1), textureColor);
    }

    public Vector3 getParablePoint(Vector3 start, Vector3 end, float t) => Vector3.Lerp(start, end, t) +
        character.Transform.Up * (Vector3.Distance(start, end) / flatness * Physics.Gravity.Length() * MathF.Sin(t * MathF.PI));
}
