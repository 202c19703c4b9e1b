namespace Game.Tests;

public class AnyInputTests
{
    [Theory]
    [InlineData("museum", "pad"), InlineData("museum", "touch"), InlineData("customs", "pad"), InlineData("customs", "touch")]
    public void No_keyboard_is_needed(string script, string device) =>
        Script.Play(script, "--device", device);

    /// <summary>Ten minutes of it, with any seed: see the help of Playtest.</summary>
    [Theory]
    [InlineData(1, "Consent"), InlineData(2, "Gameplay")]
    public void No_input_breaks_the_world(int seed, string scene) =>
        Script.PlayBy("--scene", scene, "--random", "60", "--seed", seed.ToString());
}
