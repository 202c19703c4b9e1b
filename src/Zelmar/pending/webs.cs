namespace Zelmar;

public partial class playerStatsSystem
{
    public int getStatValueIndex(string statName) => NotBuilt.Yet(-1);
    public float getStatValueByIndex(int statIndex) => NotBuilt.Yet(-1f);
    public void usePlayerStatByIndex(int statIndex, float statValueToUse) => NotBuilt.Yet();
}

public partial class laserDevice : laser
{
    public enum laserType { simple, refraction }

    public SceneObject laserConnector;
}

public partial class laserConnector : laser
{
    public void setColor() => NotBuilt.Yet();
    public void setCurrentLaser(SceneObject newLaser) => NotBuilt.Yet();
    public void setCubeRefractionLaser(SceneObject cube) => NotBuilt.Yet();
}

public partial class laserReceiver : Component
{
    public Color colorNeeded;
    public void laserConnected(Color color) => NotBuilt.Yet();
}
