/*
 * Alters the layers, colliders and body of the device for a close look, and puts them back. Mind
 * the argument: for layers and colliders true means the normal state, but for the body true means
 * that it is taken over.
 */
namespace Zelmar;

/// <summary>What changes on the device itself while it is before the camera.</summary>
public partial class moveDeviceToCamera
{
    readonly List<layerInfo> layerList = new();
    (bool Kinematic, bool Gravity)? bodyBefore;

    /// <summary>A part, and the layer on which the world sees it.</summary>
    public class layerInfo
    {
        public SceneObject gameObject;
        public int layerNumber;
    }

    public void setLayerList()
    {
        // Call this only while the parts wear their own layers, since what is read here is what
        // they get back.
        layerList.Clear();
        foreach (var part in deviceGameObject.GetComponentsInChildren<Transform>())
            layerList.Add(new() { gameObject = part.SceneObject, layerNumber = part.SceneObject.Layer });
    }

    public void setLayerListState(bool state)
    {
        // When the layer isn't found the index is negative, and the parts then keep their own
        // layers.
        var closeUp = Layers.Find(layerToExaminateDevices);
        foreach (var part in layerList)
            if (part.gameObject) part.gameObject.Layer = state || closeUp < 0 ? part.layerNumber : closeUp;
    }

    public void setColliderListState(bool state)
    {
        var body = currentPlayer ? mainPlayerComponentsManager.mainPlayerController.mainCollider : null;
        foreach (var part in colliderListToDisable)
        {
            if (!part) continue;
            part.Enabled = state;
            if (body) Physics.IgnoreCollision(body, part, !state);
        }
        foreach (var part in colliderListButtons)
            if (part && body) Physics.IgnoreCollision(body, part, !state);
        if (deviceTrigger) deviceTrigger.Enabled = state && !ignoreDeviceTriggerEnabled;
    }

    /// <summary>Recorded once for each use, however often it is moved meanwhile.</summary>
    public void setRigidbodyState(bool state)
    {
        // The saved pair doubles as the flag: a second true would record the altered values as the
        // original ones, and a false without a record would have nothing to read.
        if (!objectHasActiveRigidbody || !mainRigidbody || state == bodyBefore.HasValue) return;
        if (state)
        {
            bodyBefore = (mainRigidbody.IsKinematic, mainRigidbody.UseGravity);
            mainRigidbody.IsKinematic = true;
            mainRigidbody.UseGravity = false;
            return;
        }
        (mainRigidbody.IsKinematic, mainRigidbody.UseGravity) = bodyBefore.Value;
        bodyBefore = null;
    }
}
