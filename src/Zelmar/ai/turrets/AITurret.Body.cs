/*
 * Tells by the turret's tag whether a power carries it, straightens it when picked up and sets it
 * on the ground once let go. FreezeRotation on mainRigidbody doubles as the memory of being
 * carried, while kinematicActive means that ground is still being looked for. Turning and settling
 * run as routines over several frames. On death setDeathState breaks the mesh parts off into
 * rendererParts, and fadeParts dims them before destroying the turret.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Being carried off and put down, and falling apart.</summary>
public partial class AITurret
{
    /// <summary>What it can be put down on.</summary>
    public LayerMask layerForGravity;
    /// <summary>Its tag while a power carries it.</summary>
    public string untaggedName = "Untagged";
    /// <summary>The shader with which its parts fade away.</summary>
    public Shader transparent;

    /// <summary>The turret has been let go, and looks for ground to stand on.</summary>
    public bool kinematicActive;

    const float fadeTime = 5;
    /// <summary>
    /// Progress in a second: at 3, settling takes a third of a second.
    /// </summary>
    const float settleSpeed = 3;

    readonly List<Renderer> rendererParts = new();
    float timeSinceDeath;

    public void dropCharacter(bool state) => kinematicActive = state;

    void checkIfDropped()
    {
        if (!mainRigidbody) return;
        var carried = SceneObject.Tag == untaggedName;
        // As FreezeRotation is set right below, this branch runs once for each time it is picked
        // up and not on every call.
        if (carried && !mainRigidbody.IsKinematic && !mainRigidbody.FreezeRotation)
        {
            mainRigidbody.FreezeRotation = true;
            straighten(Transform);
        }
        else if (!carried && mainRigidbody.FreezeRotation)
        {
            mainRigidbody.FreezeRotation = false;
            kinematicActive = true;
        }

        // A kinematic turret already stands, and one with artificialObjectGravity is left to that
        // component.
        if (!kinematicActive || mainRigidbody.IsKinematic || GetComponent<artificialObjectGravity>()) return;
        // Without ground within 1.2 below, kinematicActive stays set and the next call looks
        // again.
        if (Physics.Raycast(Transform.Position, Vector3.Down, out var ground, 1.2f, layerForGravity, hitTriggers: false))
            StartRoutine(settleOn(ground));
    }

    IEnumerator settleOn(RaycastHit ground)
    {
        // Cleared first, so that the next call does not start a second routine beside this one.
        kinematicActive = false;
        mainRigidbody.UseGravity = mainRigidbody.IsKinematic = true;
        // Keeps the heading while the up axis follows the slope: with right (1,0,0) and normal
        // (0,1,0) the forward direction is (0,0,1).
        var rotation = Maths.LookRotation(Vector3.Cross(Transform.Right, ground.Normal), ground.Normal);
        for (var t = 0f; t < 1;)
        {
            t += Time.Delta * settleSpeed;
            Transform.Rotation = Maths.Slerp(Transform.Rotation, rotation, t);
            Transform.Position = Maths.MoveTowards(Transform.Position, ground.Point + Transform.Up * 0.5f, t);
            yield return null;
        }
        SceneObject.Layer = Layers.Default;
    }

    void straighten(Transform element)
    {
        if (element && SceneObject.ActiveInHierarchy) StartRoutine(turnUpright(element));
    }

    IEnumerator turnUpright(Transform element)
    {
        // The start is held fixed, so the turn runs evenly; death breaks it off.
        var from = element.LocalRotation;
        for (var t = 0f; t < 1 && !dead;)
        {
            t += Time.Delta * settleSpeed * speedMultiplier;
            element.LocalRotation = Maths.Slerp(from, Quaternion.Identity, t);
            yield return null;
        }
    }

    // ---- death

    public void setDeathState()
    {
        if (dead) return;
        dead = true;
        stopHum();
        show(laserBeam, false);
        if (cannonAnim) cannonAnim.Stop();
        if (machineGunAnim) machineGunAnim.Stop();

        // Has to come before breakOff, which gives each part a new box collider that must stay
        // enabled.
        foreach (var collider in GetComponentsInChildren<Collider>()) collider.Enabled = false;
        foreach (var part in GetComponentsInChildren<MeshRenderer>())
            if (part.Transform != Transform && part.SceneObject.Layer != Layers.Find("Scanner")) breakOff(part);
    }

    void breakOff(MeshRenderer part)
    {
        rendererParts.Add(part);
        if (transparent && part.Material) part.Material.Shader = transparent;
        // Directly under the turret no part hangs on another, and all are destroyed together with
        // it.
        part.Transform.SetParent(Transform);
        part.SceneObject.Layer = Layers.IgnoreRaycast;

        var box = part.SceneObject.AddComponent<BoxCollider>();
        if (part.Mesh) (box.Centre, box.Size) = (part.Mesh.Bounds.Centre, part.Mesh.Bounds.Size);
        part.SceneObject.GetOrAddComponent<Body>().AddExplosionForce(500, Transform.Position + Transform.Up, radius: 50, upwards: 3);
    }

    void fadeParts()
    {
        timeSinceDeath += Time.Delta;
        // Alpha falls evenly to zero: after 2 of the 5 seconds it is 1 - 2/5 = 0.6.
        foreach (var part in rendererParts)
            if (part && part.Material) part.Material.Color = part.Material.Color.WithAlpha(Maths.Clamp01(1 - timeSinceDeath / fadeTime));
        if (timeSinceDeath >= fadeTime) SceneObject.Destroy(SceneObject);
    }
}
