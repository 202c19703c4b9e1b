namespace Game.Content;

static class Talking
{
    extension(playerComponentsManager hub)
    {
        /// <summary>Face to face with somebody. Subtitles leave him free to go on, and to fight.</summary>
        public bool IsTalking =>
            hub.mainDialogSystem is var talk && talk && talk.dialogActive && !talk.playDialogWithoutPausingPlayerActions;
    }
}
