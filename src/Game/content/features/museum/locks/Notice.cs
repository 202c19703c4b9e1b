namespace Game.Museum;

/// <summary>A board in the foyer that can be read.</summary>
static class Notice
{
    public static void Furnish(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Foyer);
        var look = new MeshBuilder().In(Paint.Wood * 0.7f).Block(new(0, -0.35f, 0.02f), new(1, 0.7f, 0.04f))
            .In(Paint.Cream).Block(new(0, -0.3f, -0.002f), new(0.9f, 0.6f, 0.006f));
        var board = site.Put(new(look.Build("Notice")), Rooms.Foyer.At(2, along: 4, away: 0.05f, up: 1.6f), yaw: 180);
        board.GetComponent<MeshRenderer>().IsStatic = false;
        var paper = Boards.Add("Paper", board.Transform, new(0, 0, -0.012f), new(880, 580));
        Boards.Line("THE NIGHT STAR", paper, new(0, 190), new(860, 110), 90).Color = Paint.Lacquer;
        Boards.Line("Now in our vault.\nClosed at night.", paper, new(0, -40), new(860, 240), 72).Color = Paint.Iron;

        var prompt = Usable.Around(board, "Read", "Notice", reach: 1.5f);
        prompt.secondaryDeviceAction = "Leave";
        var notice = prompt.SceneObject.AddComponent<interactionObjectMessage>();
        notice.message = "Thieves are after the Night Star. The porter's computer opens the Great Hall.";
        notice.tagToDetect.Add(Tags.Player);
        notice.pausePlayerWhileReading = notice.pressSecondTimeToStopReading = notice.moveCameraToPosition = true;
        notice.callEventOnInteraction = notice.callEventOnEveryInteraction = true;
        notice.eventOnInteraction.Bind(prompt, static prompt => prompt.changeActionName(true));
        notice.eventOnEndInteraction.Bind(prompt, static prompt => prompt.changeActionName(false));
        var mover = prompt.SceneObject.AddComponent<moveCameraToDevice>();
        mover.cameraPosition = Marks.Put("Camera Place", board.Transform, new(0, -0.08f, -0.85f)).SceneObject;
        mover.unlockCursor = false;
        Taps.Add(board, prompt.SceneObject);
        site.Spot("Before The Notice", Rooms.Foyer.At(2, along: 4, away: 1.2f), yaw: 180);
    }
}
