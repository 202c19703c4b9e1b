namespace Zelmar;

/// <summary>A cube that takes a beam and sends it on in its own colour.</summary>
public class refractionCube : Component
{
    public Color refractionCubeColor;
    /// <summary>Its own emitter, and that one's connector.</summary>
    public SceneObject cubeLaserDeviceGameObject;
    public SceneObject cubeLaserConnectorGameObject;
    public bool refractingLaser;

    protected override void OnStart()
    {
        if (GetComponent<Renderer>() is var look && look) look.Material.Color = refractionCubeColor;
    }

    public void setRefractingLaserState(bool state) => refractingLaser = state;
    public bool isRefracting() => refractingLaser;
}
