namespace Zelmar;

/// <summary>Flies off when switched on, and is back in its place when switched off.</summary>
public class addWebForse : Component
{
    const float impulse = 10;

    public Transform throwDirection;

    (Vector3 position, Quaternion rotation, Vector3 scale) home;

    protected override void OnCreate() => home = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);

    protected override void OnEnable()
    {
        var body = GetComponent<Body>();
        if (body && throwDirection) body.AddForce(throwDirection.Forward * impulse, ForceMode.Impulse);
    }

    protected override void OnDisable() => (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = home;
}
