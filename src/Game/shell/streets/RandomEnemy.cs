/*
 * Draws one look at random at start, switches it on and keeps its renderer. It switches none off,
 * so the others have to be inactive beforehand.
 */
namespace Game.Shell;

/// <summary>Switches on one of a character's looks.</summary>
public sealed class RandomEnemy : Component
{
    public SceneObject[] characterMesh = [];
    public SkinnedMeshRenderer meshRenderer;
    public int characterNo;

    protected override void OnStart()
    {
        if (characterMesh.Length == 0) return;
        characterNo = Chance.Range(0, characterMesh.Length);
        characterMesh[characterNo].SetActive(true);
        meshRenderer = characterMesh[characterNo].GetComponentInChildren<SkinnedMeshRenderer>();
    }
}
