namespace Zelmar;

public partial class otherPowers
{
    public bool playerIsBusy() => NotBuilt.Yet(false);
    public void enableOrDisablePowerCursor(bool state) => NotBuilt.Yet();
    public void createShootParticles() => NotBuilt.Yet();
}

public partial class puzzleSystem : Component
{
    public void checkIfObjectGrabbed(SceneObject objectToCheck) => NotBuilt.Yet();
}
