/*
 * Wraps a GameRun and reports the cost of each of its steps. Stepping stores a reading of the
 * clocks and of the allocated bytes in m_Before, Stepped takes another, and the differences go out
 * through Measured, so that work between steps is left out. An error in the log is echoed to the
 * console and turns IsWell false for good.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Engine.Bench;

namespace Marrowick.Play.Bench;

/// <summary>Game run that measures each frame, without the work of the scripted player between frames.</summary>
internal sealed class MeteredRun : IDisposable
{
    private const int ThreadClockOfLinux = 3;

    private readonly HastyWindow? m_Window;
    private FrameCost m_Before;

    /// <param name="isLive">See <see cref="RunOptions"/>. Waiting for the next frame counts as frame time.</param>
    public MeteredRun(
        bool isDrawn, SoundRecorder? recorder = null, string? player = null, string? trial = null, bool isLive = false)
    {
        Log.Book.Written += TakeLine;
        m_Window = isDrawn ? new HastyWindow() : null;
        Run = new GameRun(new RunOptions
        {
            Window = m_Window, FramesPerPicture = 1, Recorder = recorder, Player = player, Trial = trial, IsLive = isLive,
        });
        Run.Stepping += () => m_Before = SoFar();
        Run.Stepped += TakeFrame;
    }

    public event Action<FrameCost>? Measured;

    public GameRun Run { get; }

    /// <summary>Whether no error was logged.</summary>
    public bool IsWell { get; private set; } = true;

    public void Dispose()
    {
        Run.Dispose();
        m_Window?.Dispose();
        Log.Book.Written -= TakeLine;
    }

    /// <summary>
    /// Work is the processor time of the calling thread in milliseconds: 2 s and 500,000,000 ns
    /// give 2000 + 500 = 2500. Where that clock is missing or fails, elapsed time takes its place.
    /// </summary>
    private static FrameCost SoFar()
    {
        var time = Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        var work = OperatingSystem.IsLinux() && ReadClock(ThreadClockOfLinux, out var used) == 0
            ? used.Seconds * 1e3 + used.Nanoseconds / 1e6
            : time;
        return new FrameCost(time, work, 0, GC.GetAllocatedBytesForCurrentThread());
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Reading reading);

    private void TakeFrame()
    {
        // Read before waiting for the window, so that time, work and bytes leave the wait out. The
        // second reading below gives it as a value of its own.
        var now = SoFar();
        m_Window?.Wait();
        Measured?.Invoke(new FrameCost(
            now.Time - m_Before.Time, now.Work - m_Before.Work, SoFar().Time - now.Time, now.Bytes - m_Before.Bytes));
    }

    private void TakeLine(LogLevel level, string text)
    {
        if (level != LogLevel.Error)
            return;
        Console.Error.WriteLine(text);
        IsWell = false;
    }

    private readonly record struct Reading(long Seconds, long Nanoseconds);
}
