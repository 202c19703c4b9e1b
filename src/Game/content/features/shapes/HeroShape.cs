namespace Game.Content;

/// <summary>What one shape changes besides the looks. As it stands here it is the hero's own, and changes nothing.</summary>
public class HeroShape : Component
{
    public playerComponentsManager Hub;
    /// <summary>The player mode that it fights in.</summary>
    public string Mode = ModesFeature.Combat;
    /// <summary>All that it has; the first is the current one at first.</summary>
    public List<abilityInfo> Abilities = [];
    /// <summary>Of the change into it.</summary>
    public AudioClip Sound;
    /// <summary>Said the first time in a level that he takes it.</summary>
    public string Hint = "";
    /// <summary>Its camera state in third person, if it has one.</summary>
    public string View = "";
    /// <summary>The hero's own, which it takes the place of.</summary>
    public string OwnView = "";
    /// <summary>The way from his eyes to its own: from his, it would look into its shoulders.</summary>
    public Vector3 Eyes;

    protected playerController Body => Hub.mainPlayerController;

    /// <summary>False where the hero is, or in what he does: then he cannot take it, or loses it.</summary>
    public virtual bool IsPossible => true;

    /// <summary>Undoes with false all that it did with true.</summary>
    public virtual void Take(bool state)
    {
        if (View == "") return;
        var rig = Hub.mainPlayerCamera;
        var before = rig.defaultThirdPersonStateName;
        rig.setDefaultThirdPersonStateName(state ? View : OwnView);
        foreach (var view in rig.playerCameraStates)
            if (view.Name == rig.defaultFirstPersonStateName || view.Name == rig.defaultFirstPersonCrouchStateName)
                view.pivotPositionOffset += state ? Eyes : -Eyes;
        if (rig.firstPersonActive || rig.currentStateName == before) rig.setCameraState(rig.stateNow());
    }

    protected void AddView(Character player, string name, Vector3 pivot, float back)
    {
        var states = player.View.playerCameraStates;
        OwnView = player.View.defaultThirdPersonStateName;
        states.Add(new(states[0]) { Name = View = name, pivotPositionOffset = pivot, camPositionOffset = new(0, 0, -back) });
    }
}
