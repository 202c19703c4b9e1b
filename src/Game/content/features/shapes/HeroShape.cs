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

    protected playerController Body => Hub.mainPlayerController;

    /// <summary>False where the hero is, or in what he does: then he cannot take it, or loses it.</summary>
    public virtual bool IsPossible => true;

    /// <summary>Undoes with false all that it did with true.</summary>
    public virtual void Take(bool state) { }
}
