namespace Zelmar;

/// <summary>Gives an AI character a patrol of its own, made from a template.</summary>
public class addPatrolSystemToAI : Component
{
    /// <summary>Holds an <see cref="AIPatrolSystem"/> and its routes.</summary>
    public SceneObject patrolPrefab;
    public findObjectivesSystem mainFindObjectivesSystem;
    public bool showDebugPrint = true;

    /// <summary>None when nothing was added.</summary>
    public AIPatrolSystem addPatrolSystem()
    {
        var senses = mainFindObjectivesSystem;
        if (senses.AIPatrolManager) return say("WARNING: patrol system already configured on this AI");
        if (!patrolPrefab) return say("Patrol prefab not configured");

        var holder = SceneObject.Instantiate(patrolPrefab, senses.Transform.Position + Vector3.Forward * 6, Quaternion.Identity);
        holder.Name = "AI Waypoint Patrol";
        var patrol = senses.AIPatrolManager = holder.GetComponentInChildren<AIPatrolSystem>();
        patrol.AICharacter = senses.Transform;
        patrol.mainAINavmesh = senses.AINavMeshManager;
        return say("Patrol system added to AI", patrol);
    }

    AIPatrolSystem say(string text, AIPatrolSystem result = null)
    {
        if (showDebugPrint) Log.Write(text);
        return result;
    }
}
