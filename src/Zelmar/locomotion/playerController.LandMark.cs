/*
 * Casts one ray per update and lays the mark on the surface it hits, or hides the mark.
 * landMarkRay chooses the ray: down along the body in a plain fall, along a view or feeler when he
 * can pick a surface. The hit lands in the field that checkOnGround also writes, so it holds only
 * until the next cast.
 */
namespace Zelmar;

/// <summary>Shows a falling or floating character where it will come down.</summary>
public partial class playerController
{
    public void updateLandMark()
    {
        if (!landMark) return;
        var (origin, direction, length) = landMarkRay();
        // The cast comes after the cheap checks, so hit is fresh whenever visible is true.
        var visible = !playerOnGround && canMove && !flyModeActive && !swimModeActive &&
            Physics.Raycast(origin, direction, out hit, length, layer, false) && hit.Distance >= minDistanceShowLandMark;

        if (landMark.ActiveSelf != visible) landMark.SetActive(visible);
        if (!visible) return;

        // Built from the mark's own right side, so it keeps its heading while tilting to the
        // surface.
        var forward = Vector3.Cross(landMark.Transform.Right, hit.Normal);
        landMark.Transform.SetPositionAndRotation(hit.Point + hit.Normal * 0.08f,
            Maths.LookRotation(forward, hit.Normal, landMark.Transform.Rotation));
        if (landMark1) landMark1.Rotate(Vector3.UnitY, 100 * currentUpdateDeltaTime);
        if (landMark2) landMark2.Rotate(Vector3.UnitY, -100 * currentUpdateDeltaTime);
    }

    (Vector3 origin, Vector3 direction, float length) landMarkRay()
    {
        var camera = mainCameraTransform ? mainCameraTransform : playerTransform;
        if (zeroGravityModeOn && useGravityDirectionLandMark)
        {
            var eyes = firstPersonActive || !forwardSurfaceRayPosition ? camera : forwardSurfaceRayPosition;
            return (eyes.Position, eyes.Forward, maxDistanceToAdjust);
        }
        if (gravityManager && gravityManager.isPlayerSearchingGravitySurface()) return (camera.Position, camera.Forward, maxLandDistance);
        return (playerTransform.Position, -playerTransformUp, maxLandDistance);
    }

    public void setUseLandMarkState(bool state) => useLandMark = state;
}
