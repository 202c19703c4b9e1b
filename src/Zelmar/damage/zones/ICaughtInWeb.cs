namespace Zelmar;

/// <summary>On a character that a thrown web holds. The net is the game's to show.</summary>
public interface ICaughtInWeb
{
    void showWebMesh();

    /// <summary>When the web has held long enough.</summary>
    void TurnWebMeshOff();
}
