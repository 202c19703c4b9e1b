namespace Game.Humanoid;

/// <summary>The pieces of a body's surface, each with its own place in the texture.</summary>
public enum BodyPart
{
    Head, Trunk, LeftArm, RightArm, LeftHand, RightHand, LeftLeg, RightLeg, LeftFoot, RightFoot,

    /// <summary>Worn over the body.</summary>
    Skirt, Hair, Cap, Armour, Pack
}
