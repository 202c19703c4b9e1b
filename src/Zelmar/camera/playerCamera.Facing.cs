namespace Zelmar;

public partial class playerCamera
{
    /// <summary>Turns the rig as two marks in the scene stand: the first as its root, the second as its pivot.</summary>
    public void faceAs(Transform root, Transform pivot)
    {
        if (root) playerCameraTransform.Rotation = root.Rotation;
        if (pivot) pivotCameraTransform.LocalRotation = pivot.LocalRotation;
        lookAngle = new(0, Maths.DeltaAngle(0, pivotCameraTransform.LocalEulerAngles.X));
    }
}
