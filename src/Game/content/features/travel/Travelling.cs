namespace Game.Content;

static class Travelling
{
    extension(playerController body)
    {
        /// <summary>Climbing, gliding, swinging, flying: the way he travels takes his hands. A jetpack leaves them free until it fires.</summary>
        public bool TravelsByHand => body.externalControllBehaviorActive && (!body.jetPackEquiped || body.usingJetpack);
    }
}
