namespace Game.Content;

/// <summary>The mouse wheel, for what the player has in his hands or before his eyes.</summary>
sealed class WheelAtWork : Component
{
    /// <summary>For which a notch goes on.</summary>
    const float Seconds = 0.12f;

    public playerComponentsManager Hub;

    bool up;
    float until;

    public static void AddTo(Character player) => player.Add<WheelAtWork>().Hub = player.Hub;

    protected override void OnFrame()
    {
        if (Time.Now < until) Hub.mainExamineObjectSystemPlayerManagement.examineObjectInputSetZoomValue(!up);
        var notches = Devices.WheelNotches;
        if (notches == 0 || !Hub.mainPlayerController.usingDevice) return;

        up = notches > 0;
        until = Time.Now + Seconds;
        Hub.mainPadlockSystemPlayerManagement.inputRotateWheel(up);
        Hub.mainPuzzleSystemPlayerManagement.puzzleObjectInputSetObjectHolDistanceByMouseWheel(up);
        Hub.mainHideCharacterFixedPlaceSystemPlayerManagement.hideInputSetZoomValueByMouseWheel(up);
    }
}
