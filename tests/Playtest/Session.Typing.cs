namespace Playtest;

// Words and numbers for locks, by whatever the device offers.
sealed partial class Session
{
    void Type(Command command)
    {
        var padlock = SceneObject.FindComponents<padlockSystem>().FirstOrDefault(static padlock => padlock.usingDevice);
        foreach (var (place, letter) in command.Text(0).Index())
        {
            if (hands.HaveKeys) Press(new Pressable(KeyOf(command, letter)));
            else if (padlock) Dial(padlock, place, letter - '0');
            else Click(command, letter.ToString());
            if (padlock) Wait(0.3f); // until the wheel has turned
        }
    }

    static Key KeyOf(Command command, char letter) =>
        char.IsAsciiDigit(letter) ? Key.Alpha0 + (letter - '0') :
        Enum.TryParse<Key>(letter.ToString(), true, out var key) ? key : throw command.Wrong($"there is no key {letter}");

    /// <summary>The stick turns the marked wheel for as long as it is pushed; a finger by one number with each tap.</summary>
    void Dial(padlockSystem padlock, int place, int digit)
    {
        var wheel = padlock.wheels[place];
        if (hands is PadHands && place > 0) Press(Controls.Of(Key.D));
        for (var time = 0f; time < 8 && wheel.currentNumber != digit; time += frameTime)
        {
            if (hands is PadHands) hands.Set(Key.W, true);
            else if (!wheel.wheelRotating) PressAt(PixelOf(wheel.wheelTransform));
            Frame();
        }
        hands.Set(Key.W, false);
        Frame();
    }
}
