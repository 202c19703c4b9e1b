namespace Game.Content;

/// <summary>
/// Keeps a crowd's health bars readable: far ones are smaller, one that would lie on a panel goes, and of two that would overlap the one
/// stays whose owner has just been hurt, or else is nearer.
/// </summary>
sealed class BarCrowd : Component
{
    const float Near = 6, Far = 26, FarScale = 0.6f;
    const float SecondsOfInterest = 2, FadesPerSecond = 8;
    /// <summary>Metres that a bar which shows counts as nearer, or two at one distance would flicker.</summary>
    const float HeadStart = 1.5f;

    public playerHealthBarManagementSystem Bars;
    public screenRoom Room;

    readonly List<BarInCrowd> crowd = [];

    protected override void OnLateFrame()
    {
        if (!Bars || !Bars.mainCameraTransform) return;
        Room.clear(screenRoom.kind.name);
        crowd.Clear();
        foreach (var bar in Bars.healthSliderInfoList)
            if (bar.iconCurrentlyEnabled && bar.sliderOwner && bar.sliderGameObject) Enter(bar);
        crowd.Sort(static (one, other) => one.Rank.CompareTo(other.Rank));

        foreach (var bar in crowd)
        {
            bar.HasRoom = Room.isFree(bar.Place, screenRoom.kind.name);
            if (bar.HasRoom) Room.take(screenRoom.kind.name, bar.Place);
            bar.Fade.Opacity = Maths.MoveTowards(bar.Fade.Opacity, bar.HasRoom ? 1 : 0, FadesPerSecond * Time.Delta);
        }
    }

    void Enter(healthSliderInfo bar)
    {
        var member = bar.sliderGameObject.GetComponent<BarInCrowd>();
        if (!member) return;
        if (bar.healthAmount < member.Health) member.LastHurt = Time.Now;
        member.Health = bar.healthAmount;

        var distance = Vector3.Distance(bar.sliderOwner.Position, Bars.mainCameraTransform.Position);
        member.Transform.LocalScale = new(Maths.Lerp(1, FarScale, Maths.InverseLerp(Near, Far, distance)));
        var justHurt = Time.Now < member.LastHurt + SecondsOfInterest;
        member.Rank = distance - (member.HasRoom ? HeadStart : 0) - (justHurt ? Bars.distanceToShowSlider : 0);
        crowd.Add(member);
    }
}

/// <summary>What <see cref="BarCrowd"/> knows of one bar.</summary>
sealed class BarInCrowd : Component
{
    /// <summary>With its name, and some air around.</summary>
    static readonly Rect size = new(-60, -8, 120, 42);

    public CanvasGroup Fade;
    public bool HasRoom;
    public float Health, LastHurt = float.NegativeInfinity;
    /// <summary>The lowest is served first.</summary>
    public float Rank;

    /// <summary>On the screen.</summary>
    public Rect Place => screenRoom.pixelsOf(Transform, size);
}
