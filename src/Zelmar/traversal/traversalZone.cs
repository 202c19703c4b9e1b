namespace Zelmar;

/// <summary>A trigger that tells a part of the characters with its tag when they come and when they go.</summary>
public abstract class traversalZone : Component
{
    public string tagToCheck = "";
    /// <summary>The last one that came or went.</summary>
    public SceneObject currentPlayer;

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        if (!col || !reactsTo(isEnter) || col.SceneObject.Tag != tagToCheck) return;
        currentPlayer = col.SceneObject;
        var character = currentPlayer.GetComponent<playerComponentsManager>();
        if (character) meet(character, isEnter);
    }

    protected abstract bool reactsTo(bool isEnter);
    protected abstract void meet(playerComponentsManager character, bool isEnter);
}
