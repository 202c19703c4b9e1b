namespace Engine;

/// <summary>Which of a model's parts is which bone of a human. Without names, parts are called as the bones are.</summary>
public sealed class Avatar : Asset
{
    /// <summary>False for weapons, arms and machines: their clips find parts by name alone.</summary>
    public bool IsHuman = true;

    readonly string[] names = new string[(int)HumanBone.Count];

    /// <summary>
    /// How an IK goal's rotation lies to its bone's, by <see cref="IKGoal"/>. A foot's goal looks along the foot with
    /// its sole down; a hand's looks along the fingers with the back of the hand up.
    /// </summary>
    public readonly Quaternion[] GoalTurns = [Quaternion.Identity, Quaternion.Identity, Quaternion.Identity, Quaternion.Identity];

    /// <summary>The name of the part that is this bone.</summary>
    public string this[HumanBone bone]
    {
        get => names[(int)bone] ?? boneNames[(int)bone];
        set => names[(int)bone] = value;
    }

    static readonly string[] boneNames = Enum.GetNames<HumanBone>();
}
