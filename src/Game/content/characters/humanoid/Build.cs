namespace Game.Humanoid;

/// <summary>A person's proportions; 1 is the hero's everywhere. Sizes of the whole body are scaled at its object.</summary>
public sealed record Build
{
    /// <summary>How far apart the shoulders are.</summary>
    public float Shoulders = 1;

    /// <summary>Girth of chest, waist, hips, neck, arms, hands, legs and feet.</summary>
    public float Chest = 1, Waist = 1, Hips = 1, Neck = 1, Arms = 1, Hands = 1, Legs = 1, Feet = 1;

    /// <summary>How much the muscles stand out.</summary>
    public float Muscle = 1;

    /// <summary>Metres that the belly and the breasts stand out.</summary>
    public float Belly, Bust;

    public float Head = 1;

    /// <summary>Metres that trousers stand off the shins.</summary>
    public float Trousers;

    /// <summary>
    /// Metres that the hair stands off the skull, and how far down it reaches at the back (0 to the nape, 1 to the shoulders).
    /// </summary>
    public float Hair, HairLength;

    /// <summary>What is worn over the body.</summary>
    public Clothes Clothes;

    /// <summary>From the waist down, in metres; how far it stands out at its hem.</summary>
    public float Skirt, Flare = 0.05f;

    /// <summary>Where a joint rests in a body of this build.</summary>
    public Vector3 Place(HumanBone bone)
    {
        var place = Skeleton.Place(bone);
        var side = MathF.Sign(place.X);
        if (bone is HumanBone.LeftUpperLeg or HumanBone.RightUpperLeg or HumanBone.LeftLowerLeg or HumanBone.RightLowerLeg
            or HumanBone.LeftFoot or HumanBone.RightFoot or HumanBone.LeftToes or HumanBone.RightToes) return place;
        // All of an arm moves out with its shoulder.
        if (MathF.Abs(place.X) > 0.15f) place.X += side * (Shoulders - 1) * Skeleton.Place(HumanBone.RightUpperArm).X;
        return place;
    }
}

[Flags]
public enum Clothes { None = 0, Hood = 1, Cap = 2, Pads = 4, Vest = 8, Pack = 16, Tail = 32, Helmet = 64, Belt = 128 }
