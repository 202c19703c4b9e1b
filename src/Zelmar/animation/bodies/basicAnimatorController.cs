namespace Zelmar;

/// <summary>The same driver for a creature that is never switched on, such as a mount: it is ready from the start.</summary>
public class basicAnimatorController : customCharacterControllerSystem
{
    protected override void OnStart() => initializeValues();
}
