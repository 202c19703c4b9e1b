namespace Game.Content;

static class Travelling
{
    extension(playerController body)
    {
        /// <summary>As in climbing, gliding, swinging and flying. A jetpack leaves his hands free until it fires.</summary>
        public bool TravelsByHand => body.externalControllBehaviorActive && (!body.jetPackEquiped || body.usingJetpack);
    }
}
