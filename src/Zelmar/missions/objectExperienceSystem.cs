namespace Zelmar;

/// <summary>What a beaten enemy or a finished thing is worth.</summary>
public partial class objectExperienceSystem : Component
{
    /// <summary>A change to one of the player's stats.</summary>
    public class statInfo
    {
        public string Name = "";
        public bool statIsAmount;
        public bool newBoolState;
        public float statExtraValue;
        public bool useRandomRange;
        /// <summary>From x to y.</summary>
        public Vector2 randomRange;
    }

    public void sendExperienceToPlayer(SceneObject player) => NotBuilt.Yet();
}
