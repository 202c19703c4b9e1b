namespace Bench;

/// <summary>
/// A slow or busy machine is to judge the game as a fast one does. So a fixed piece of work, done between what is measured, tells how
/// fast this one is just now, and its milliseconds are converted into those of the machine for which the limits are written.
/// </summary>
sealed class Yardstick
{
    /// <summary>Milliseconds that the work takes there.</summary>
    const double Usual = 0.9;

    static readonly Action work = PhysicsBench.FixedWork();

    double taken;
    int times;

    /// <summary>The first rounds run code that is not compiled well yet.</summary>
    static Yardstick()
    {
        for (var i = 0; i < 1000; i++) work();
    }

    public void Lay()
    {
        for (var i = 0; i < 3; i++)
        {
            taken += Ratio.Time(work);
            times++;
        }
    }

    /// <summary>In this machine's milliseconds.</summary>
    public double Time(Action work)
    {
        Lay();
        return Ratio.Time(work);
    }

    public double Convert(double milliseconds) => milliseconds * Usual * times / taken;
}
