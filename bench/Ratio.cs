using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

/// <summary>Times two ways of doing the same within one run: their ratio says more than any number of seconds.</summary>
static class Ratio
{
    /// <summary>Each round compares the two at the same moment of a busy machine; the middle one of the answers counts.</summary>
    public static void Print(string what, double most, Action ours, Action raw, int rounds = 15)
    {
        raw();
        ours();
        var pairs = Enumerable.Range(0, rounds).Select(_ => (Raw: Time(raw), Ours: Time(ours))).OrderBy(pair => pair.Ours / pair.Raw)
            .ToArray();
        var (rawTime, ourTime) = pairs[rounds / 2];
        var ratio = ourTime / rawTime;
        Console.WriteLine($"{what,-50} {ratio,5:0.00} of {most:0.0}   {(ratio <= most ? "" : "TOO SLOW")} ({ourTime:0.000} ms against " +
            $"{rawTime:0.000} ms)");
    }

    /// <summary>In milliseconds for which this thread ran: what else the machine does meanwhile doesn't count.</summary>
    public static double Time(Action work)
    {
        var start = Now();
        work();
        return Now() - start;
    }

    static double Now()
    {
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        clock_gettime(ClockOfThread, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    const int ClockOfThread = 3;
    record struct Moment(long Seconds, long Nanoseconds);
    [DllImport("libc")] static extern int clock_gettime(int clock, out Moment time);

    /// <summary>Bytes allocated by one call after it has warmed up.</summary>
    public static void PrintGarbage(string what, Action work)
    {
        for (var i = 0; i < 200; i++) work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) work();
        Console.WriteLine($"{what,-50} {(GC.GetAllocatedBytesForCurrentThread() - before) / 100.0:0} bytes");
    }
}
