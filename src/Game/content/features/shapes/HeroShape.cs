using Game.Humanoid;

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
    /// <summary>Its camera states in third and in first person, if it has some.</summary>
    public string View = "", Eyes = "";
    /// <summary>The hero's own, which they take the place of.</summary>
    public string OwnView = "", OwnEyes = "";

    protected playerController Body => Hub.mainPlayerController;

    /// <summary>False where the hero is, or in what he does: then he cannot take it, or loses it.</summary>
    public virtual bool IsPossible => true;

    /// <summary>Undoes with false all that it did with true.</summary>
    public virtual void Take(bool state)
    {
        if (View == "") return;
        var rig = Hub.mainPlayerCamera;
        var isUsual = rig.currentStateName == rig.defaultThirdPersonStateName || rig.currentStateName == rig.defaultFirstPersonStateName;
        rig.setDefaultThirdPersonStateName(state ? View : OwnView);
        rig.setDefaultFirstPersonStateName(state ? Eyes : OwnEyes);
        if (isUsual) rig.setCameraState(rig.stateNow());
    }

    protected void AddView(Character player, Look look, Vector3 pivot, float back)
    {
        var states = player.View.playerCameraStates;
        (OwnView, OwnEyes) = (player.View.defaultThirdPersonStateName, player.View.defaultFirstPersonStateName);
        states.Add(new(states[0]) { Name = View = look.Name, pivotPositionOffset = pivot, camPositionOffset = new(0, 0, -back) });
        var own = states.Find(state => state.Name == OwnEyes);
        var taller = look.Size / Looks.Hero.Size;
        states.Add(new(own) { Name = Eyes = look.Name + " " + OwnEyes, pivotPositionOffset = own.pivotPositionOffset * taller });
    }
}
