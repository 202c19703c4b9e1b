using System.Diagnostics;

namespace Bench;

/// <summary>Times two ways of doing the same within one run: their ratio says more than any number of seconds.</summary>
static class Ratio
{
    /// <summary>Takes turns, so that both see the same machine, and keeps the best of each.</summary>
    public static void Print(string what, double most, Action ours, Action raw, int rounds = 15)
    {
        double bestOurs = double.MaxValue, bestRaw = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            bestRaw = Math.Min(bestRaw, Time(raw));
            bestOurs = Math.Min(bestOurs, Time(ours));
        }
        var ratio = bestOurs / bestRaw;
        Console.WriteLine($"{what,-50} {ratio,5:0.00} of {most:0.0}   {(ratio <= most ? "" : "TOO SLOW")} ({bestOurs:0.000} ms against " +
            $"{bestRaw:0.000} ms)");
    }

    /// <summary>In milliseconds.</summary>
    public static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Bytes allocated by one call after it has warmed up.</summary>
    public static void PrintGarbage(string what, Action work)
    {
        for (var i = 0; i < 200; i++) work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) work();
        Console.WriteLine($"{what,-50} {(GC.GetAllocatedBytesForCurrentThread() - before) / 100.0:0} bytes");
    }
}
