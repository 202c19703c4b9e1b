/*
 * Casts a ray in each frame from where the beam was handed on, and draws it. A receiver or a cube
 * keeps the connection alive through reach; any other surface ends it through
 * disableRefractionState, which also releases the cube, the device and the receiver and switches
 * this object off. The device and the cube must be given through the setters beforehand.
 */
using static Zelmar.laserDevice;

namespace Zelmar;

/// <summary>A device's beam from where a player has turned it. It lasts as long as it reaches a receiver or a cube.</summary>
public class laserConnector : laser
{
    public LayerMask layer;

    /// <summary>The device that feeds it.</summary>
    public SceneObject currentLaser;
    public SceneObject cubeRefractionLaser;
    /// <summary>The cube's own beam, while it is lit.</summary>
    public SceneObject laser2;
    /// <summary>
    /// The first thing reached, which may also be a cube. It stays until the connection ends.
    /// </summary>
    public SceneObject receiver;

    protected override void OnStart() => StartRoutine(laserAnimation());

    protected override void OnFrame()
    {
        if (!lRenderer) return;
        // Meeting nothing at all does not end the connection; the beam is just drawn at full
        // length.
        if (!Physics.Raycast(Transform.Position, Transform.Forward, out var hit, layerMask: layer, hitTriggers: false))
            laserDistance = farAway;
        else if (hit.Collider.GetComponent<laserReceiver>() || hit.Collider.GetComponent<refractionCube>()) reach(hit);
        else disableRefractionState();

        lRenderer.PointCount = 2;
        // Measured along the beam's own forward axis, not in world space.
        lRenderer.SetPoint(1, new(0, 0, laserDistance));
        animateLaser();
    }

    void reach(RaycastHit hit)
    {
        laserDistance = hit.Distance;
        if (!receiver) receiver = hit.Collider.SceneObject;
        // laser2 also marks the cube as lit, so this part runs once per connection. The cube's
        // first child is taken as its emitter.
        if (laser2 || !cubeRefractionLaser || cubeRefractionLaser.Transform.Children is not [var emitter, ..]) return;

        laser2 = emitter.SceneObject;
        laser2.SetActive(true);
        var (beam, cube) = (laser2.GetComponent<Renderer>(), cubeRefractionLaser.GetComponent<Renderer>());
        if (beam && cube) beam.Material.SetColor(tint, cube.Material.Color);
    }

    /// <summary>
    /// Reached from OnFrame and from the device's breakConnection. setAssignLaserState only resets
    /// the device's fields and doesn't call back, so the two can't chase each other.
    /// </summary>
    public void disableRefractionState()
    {
        if (laser2) laser2.SetActive(false);
        if (cubeRefractionLaser) cubeRefractionLaser.GetComponent<refractionCube>().setRefractingLaserState(false);
        if (currentLaser) currentLaser.GetComponent<laserDevice>().setAssignLaserState(false);
        SceneObject.SetActive(false);

        // The receiver is looked up before the fields are cleared, and they are cleared before the
        // search, or this beam would find itself and the receiver would never be told.
        var reached = receiver ? receiver.GetComponent<laserReceiver>() : null;
        laser2 = cubeRefractionLaser = receiver = null;
        if (reached && !isFedByAnother(reached.SceneObject)) reached.laserDisconnected();
    }

    static bool isFedByAnother(SceneObject receiver) =>
        SceneObject.FindComponents<laserConnector>().Any(beam => beam.receiver == receiver);

    /// <summary>
    /// Copies the device's tint, so currentLaser has to be set first.
    /// </summary>
    public void setColor()
    {
        var source = currentLaser ? currentLaser.GetComponent<Renderer>() : null;
        if (source && mainRenderer) mainRenderer.Material.SetColor(tint, source.Material.GetColor(tint));
    }

    public void setCurrentLaser(SceneObject newLaser) => currentLaser = newLaser;
    public void setCubeRefractionLaser(SceneObject cube) => cubeRefractionLaser = cube;
}
