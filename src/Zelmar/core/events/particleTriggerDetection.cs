namespace Zelmar;

/// <summary>Marks an object whose particles are to be noticed. It does nothing by itself.</summary>
public class particleTriggerDetection : Component;
