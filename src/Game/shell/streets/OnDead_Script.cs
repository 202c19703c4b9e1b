namespace Game.Shell;

/// <summary>The end of a vehicle or pedestrian of the streets: cash, a blast or a body, and room for the next one.</summary>
public sealed class OnDead_Script : Component
{
    public enum EnemyType { NPC, Vehicle }

    const float VehicleStays = 0.25f, BodyStays = 10;

    public EnemyType enemyType;
    public SceneObject destroyParticles, cashReward;

    NavigationAgent agent;
    Body body;
    Collider bulk;
    bool died;

    /// <summary>In whose count it holds a place.</summary>
    internal AIContoller CountedBy { get; set; }

    protected override void OnCreate()
    {
        agent = GetComponent<NavigationAgent>();
        body = GetComponent<Body>();
        bulk = GetComponent<Collider>();
    }

    protected override void OnDestroy() => FreePlace();

    public void OnDeath()
    {
        if (died) return;
        died = true;
        if (CustomGameManager.instance) ScreenActs.Show(CustomGameManager.instance.rewardImg, false);
        FreePlace();
        Drop(cashReward, height: 0.25f);
        if (enemyType == EnemyType.Vehicle)
        {
            Drop(destroyParticles, height: 1);
            SceneObject.Destroy(SceneObject, VehicleStays);
            return;
        }
        Scream();
        Collapse();
        SceneObject.Destroy(SceneObject, BodyStays);
    }

    void FreePlace()
    {
        if (!CountedBy) return;
        if (enemyType == EnemyType.Vehicle) CountedBy.currentVehicles--;
        else CountedBy.currentNPC--;
        CountedBy = null;
    }

    void Drop(SceneObject template, float height)
    {
        if (template) SceneObject.Instantiate(template, Transform.Position + Vector3.Up * height, template.Transform.Rotation);
    }

    void Scream()
    {
        var (sounds, person) = (AudioHandler_Script.instance, GetComponent<AIData_Script>());
        if (!sounds || !person) return;
        if (person.genderType == AIData_Script.GenderType.female) sounds.PlayFemaleScreamsClip();
        else sounds.PlayMaleScreamsClip();
    }

    void Collapse()
    {
        // looked up only now, because the animator belongs to the pedestrian's look, which is chosen after this component was created
        var (control, stride, animator) = (GetComponent<AICharacterControl>(), GetComponent<Stride>(), GetComponentInChildren<Animator>());
        if (body) body.IsKinematic = true;
        if (bulk) bulk.IsTrigger = true;
        if (animator) animator.Enabled = false;
        if (agent && agent.IsOnMesh)
        {
            agent.IsStopped = true;
            SceneObject.Destroy(agent);
        }
        if (stride) stride.Enabled = false;
        if (!control) return;
        control.Enabled = false;
        control.DisableRagdoll(true);
        SceneObject.Destroy(control);
    }
}

/// <summary>Says with which voice a pedestrian screams.</summary>
public sealed class AIData_Script : Component
{
    public enum GenderType { female, male }

    public GenderType genderType;
}
