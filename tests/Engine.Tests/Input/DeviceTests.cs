namespace Engine.Tests.Input;

public class DeviceTests
{
    const float Frame = 1 / 60f;

    [Fact]
    public void AKeyHasOneFrameForEachEdge()
    {
        using var host = new Host();
        Devices.Next.Press(Key.Space);
        Assert.Equal("down held", Step(host, Key.Space));
        Assert.Equal("held", Step(host, Key.Space));
        Devices.Next.Release(Key.Space);
        Assert.Equal("up", Step(host, Key.Space));
        Assert.Equal("", Step(host, Key.Space));
    }

    [Fact]
    public void ATapBetweenTwoFramesIsNotLost()
    {
        using var host = new Host();
        Devices.Next.Press(Key.E);
        Devices.Next.Release(Key.E);
        Assert.Equal("down held", Step(host, Key.E));
        Assert.Equal("up", Step(host, Key.E));

        Devices.Next.Press(Key.E);
        Step(host, Key.E);
        Devices.Next.Release(Key.E);
        Devices.Next.Press(Key.E);
        Assert.Equal("up", Step(host, Key.E));
        Assert.Equal("down held", Step(host, Key.E));
    }

    static string Step(Host host, Key key)
    {
        host.Frame(Frame);
        return string.Join(" ", new[] { Devices.WentDown(key) ? "down" : "", Devices.WentUp(key) ? "up" : "",
            Devices.IsHeld(key) ? "held" : "" }.Where(word => word != ""));
    }

    [Fact]
    public void WhatMovedTheFreePointerTurnsNobodysHead()
    {
        using var host = new Host();
        Devices.Next.MoveMouse(new(100, 0));
        host.Frame(Frame);
        Assert.Equal(10, Devices.GetAxis("Mouse X"), 1e-3f);
        Devices.CursorLock = CursorLock.Locked; // a click has closed the window
        Assert.Equal(0, Devices.GetAxis("Mouse X"));
        Devices.Next.MoveMouse(new(10, 0));
        host.Frame(Frame);
        Assert.Equal(1, Devices.GetAxis("Mouse X"), 1e-3f);
    }

    [Fact]
    public void ATouchpadTurnsTheWheelByTenths()
    {
        using var host = new Host();
        var notches = 0;
        for (var tenth = 0; tenth < 31; tenth++)
        {
            Devices.Next.TurnWheel(0.1f);
            host.Frame(Frame);
            notches += Devices.WheelNotches;
        }
        Assert.Equal(3, notches);
        Devices.Next.TurnWheel(-1);
        host.Frame(Frame);
        Assert.Equal(-1, Devices.WheelNotches);
        host.Frame(Frame);
        Assert.Equal(0, Devices.WheelNotches);
    }

    [Theory]
    [InlineData("space", Key.Space)]
    [InlineData("7", Key.Alpha7)]
    [InlineData("Alpha7", Key.Alpha7)]
    [InlineData("left shift", Key.LeftShift)]
    [InlineData("up", Key.UpArrow)]
    [InlineData("Mouse0", Key.Mouse0)]
    [InlineData("joystick 2 button 13", Key.Joystick2Button13)]
    [InlineData("97", Key.None)]
    [InlineData("no such key", Key.None)]
    public void KeysAreFoundByName(string name, Key key)
    {
        using var host = new Host();
        foreach (var other in Enum.GetValues<Key>()) if (other != Key.None) Devices.Next.Set(other, other == key);
        host.Frame(Frame);
        Assert.Equal(key != Key.None, Devices.IsHeld(name));
    }

    [Theory]
    [InlineData(1 / 144f)]
    [InlineData(1 / 60f)]
    [InlineData(1 / 24f)]
    public void MouseMovementReachesFramesAndStepsOnce(float frame)
    {
        using var host = new Host();
        var reader = new SceneObject("reader").AddComponent<MouseReader>();
        host.Frame(frame);
        for (var i = 0; i < 100; i++)
        {
            Devices.Next.MoveMouse(new(3, -1));
            host.Frame(frame);
        }
        host.Frame(0.1f);
        Assert.Equal(new Vector2(300, -100), reader.InFrames);
        Assert.Equal(new Vector2(300, -100), reader.InSteps);
    }

    public class MouseReader : Component
    {
        public Vector2 InFrames, InSteps;
        protected internal override void OnFrame() => InFrames += Devices.MouseDelta;
        protected internal override void OnPhysicsStep() => InSteps += Devices.MouseDelta;
    }

    [Fact]
    public void KeysMoveTheNamedAxesSmoothly()
    {
        using var host = new Host();
        Devices.Next.Press(Key.D);
        host.Frame(Frame);
        Assert.Equal(1, Devices.GetAxisRaw("Horizontal"));
        Assert.InRange(Devices.GetAxis("Horizontal"), 0.05f, 0.2f);
        host.Run(0.3f);
        Assert.Equal(1, Devices.GetAxis("Horizontal"));
        Devices.Next.Release(Key.D);
        Devices.Next.Press(Key.A);
        host.Frame(Frame);
        Assert.InRange(Devices.GetAxis("Horizontal"), -0.2f, -0.05f);
    }

    [Fact]
    public void GamepadsKeepTheirSlotsAndRestAtExactlyZero()
    {
        using var host = new Host();
        Devices.Next.Connect(1, "One");
        Devices.Next.Connect(2, "Two");
        Devices.Next.Sticks(2, new(0.05f, 1), new(0.1f, -0.05f));
        Devices.Next.Triggers(2, 0.04f, 1);
        Devices.Next.DPad(2, 0, 1);
        Devices.Next.Press(2, GamepadButton.Y);
        host.Frame(Frame);

        Assert.Equal(0, Devices.GetAxisRaw("Horizontal X2"));
        Assert.Equal(1, Devices.GetAxisRaw("Vertical Y2"));
        Assert.Equal(0, Devices.GetAxis("Mouse X2"));
        Assert.Equal(0, Devices.GetAxis("Left Trigger 2"));
        Assert.Equal(1, Devices.GetAxis("Right Trigger 2"));
        Assert.Equal(-1, Devices.GetAxis("DPad Y2"));
        Assert.True(Devices.WentDown("joystick 2 button 3"));
        Assert.True(Devices.WentDown(Key.JoystickButton3));
        Assert.False(Devices.IsHeld("joystick 1 button 3"));

        Devices.Next.Disconnect(2);
        host.Frame(Frame);
        Assert.Equal(["One"], Devices.GamepadNames);
        Assert.False(Devices.IsHeld(Key.JoystickButton3));
        Assert.Equal(0, Devices.GetAxis("Right Trigger 2"));

        Devices.Next.Connect(2, "Two");
        Devices.Next.Disconnect(1);
        Devices.Next.Press(2, GamepadButton.Y);
        Devices.Next.Sticks(2, new(0, 1), default);
        host.Frame(Frame);
        Assert.True(Devices.IsHeld("joystick 1 button 3"), "the one that is left is the first player's");
        Assert.Equal(1, Devices.GetAxisRaw("Vertical Y1"));
    }

    [Fact]
    public void AFingerIsListedUntilOneFrameAfterItsEnd()
    {
        using var host = new Host();
        Devices.Next.Touch(4, new(10, 20));
        Assert.Equal(TouchPhase.Began, Next().Phase);
        Assert.Equal(TouchPhase.Stationary, Next().Phase);
        Devices.Next.Touch(4, new(15, 20));
        Assert.Equal(new Touch(4, TouchPhase.Moved, new(15, 20), new(5, 0)), Next());
        Devices.Next.Lift(4);
        Assert.Equal(TouchPhase.Ended, Next().Phase);
        Assert.Equal(Touch.None, Next());

        Devices.Next.Touch(5, default);
        Devices.Next.Lift(5);
        Assert.Equal(TouchPhase.Began, Next().Phase);
        Assert.Equal(TouchPhase.Ended, Next().Phase);

        Touch Next()
        {
            host.Frame(Frame);
            return Devices.TouchAt(0);
        }
    }
}
