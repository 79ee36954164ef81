using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// One running engine, from its first start hook to the last destroyed object. Whoever owns it calls
/// <see cref="Step"/> once for each frame: the program thirty times a second, a test as fast as it likes.
/// </summary>
public sealed class EngineHost : IDisposable
{
    private const double PhysicsStepLength = 0.02;
    private const int MostPhysicsSteps = 5;

    private readonly HostOptions m_Options;
    private double m_PhysicsDebt;
    private bool m_QuitAsked;

    public EngineHost(HostOptions options)
    {
        m_Options = options;
        Clock = new Clock(options.Time);
        Workers = new Workers(options.Time.IsDriven);
        Routines = new Routines(Clock);
        DelayedCalls = new DelayedCalls(Clock);
        Destroys = new Destroys(Clock);
        Scenes = new SceneList(this);
        Drawing = new Drawing(options.Window?.Graphics ?? new SilentGraphics(), options.Window?.Size ?? (1600, 1000), Scenes);

        Runtime.Attach(this);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        foreach (var hook in options.StartHooks)
            Guard.Run(hook, static h => h());
    }

    /// <summary>Before anything is taken down: preferences can still be written.</summary>
    public event Action? Quitting;

    public Clock Clock { get; }

    public SceneList Scenes { get; }

    public Drawing Drawing { get; }

    public Presence Presence { get; } = new();

    public Workers Workers { get; }

    public RandomSource Random { get; } = new();

    /// <summary>The game has ended; no further step does anything.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>From here on nothing new comes up.</summary>
    internal bool IsClosing { get; private set; }

    internal Passes Passes { get; } = new();

    internal Routines Routines { get; }

    internal DelayedCalls DelayedCalls { get; }

    internal Destroys Destroys { get; }

    public void Quit() => m_QuitAsked = true;

    /// <summary>Puts in what a window would report. Tests and scripts play the game through it.</summary>
    public void Send(PlatformEvent happened)
    {
        if (happened.Kind >= PlatformEventKind.FocusGained)
            Presence.Take(happened.Kind);
        else if (happened.Kind == PlatformEventKind.Resized)
            Drawing.Resize(happened.Amount);
    }

    /// <summary>One frame. While the player is away nothing runs but the wait for his return.</summary>
    public void Step()
    {
        if (HasEnded)
            return;
        m_Options.Window?.TakeEvents(Send);
        if (Presence.IsAway && !Presence.HasNews && !m_QuitAsked)
        {
            Clock.Pause();
            return;
        }

        (m_Options.Time as DrivenTime)?.Advance(Clock.FrameLength);
        Clock.Advance();
        Workers.Deliver();
        Presence.Report(Scenes.EveryComponent);
        if (m_QuitAsked || Presence.CloseAsked)
        {
            Close();
            return;
        }
        if (Presence.IsAway)
            return;

        Scenes.Process();
        Passes.RunStarts();
        StepPhysics();

        Passes.RunFrames();
        Routines.Resume(atFrameEnd: false);
        DelayedCalls.Run();

        Passes.RunStarts();
        Passes.RunLateFrames();
        Destroys.Run();

        Drawing.Draw();
        m_Options.Window?.Present();
        Routines.Resume(atFrameEnd: true);
    }

    public void Dispose()
    {
        Close();
        Runtime.Detach();
    }

    private void StepPhysics()
    {
        m_PhysicsDebt = Math.Min(m_PhysicsDebt + Clock.FrameTime, MostPhysicsSteps * PhysicsStepLength);
        while (m_PhysicsDebt >= PhysicsStepLength - 1e-9)
        {
            m_PhysicsDebt -= PhysicsStepLength;
            Clock.PhysicsTime += PhysicsStepLength;
            Passes.RunPhysicsSteps();
        }
    }

    private void Close()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        foreach (var component in Scenes.EveryComponent())
        {
            if (component.CreatedRan)
                Guard.Run(component, static c => c.Quitting());
        }
        Guard.Raise(Quitting, static listener => listener());
        IsClosing = true;
        Scenes.CloseAll();
    }
}
