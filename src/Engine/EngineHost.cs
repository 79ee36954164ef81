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
    private readonly SoundOutput m_SoundOutput;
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
        Mixer = new Mixer(Workers.PostToMain);
        Folders = options.Folders ?? Folders.Temporary();
        Files = new PersistentFiles(Folders.Persistent);
        Preferences = new Preferences(Folders.Persistent);
        Display = new Display(options.Window);
        Web = new Web(Workers, options.Time.IsDriven);
        Drawing = new Drawing(options.Window?.Graphics ?? new SilentGraphics(), Display, Scenes);

        Runtime.Attach(this);
        m_SoundOutput = new SoundOutput(Mixer, Clock, options.Time.IsDriven ? null : options.SoundDevice);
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

    public Input Input { get; } = new();

    public Mixer Mixer { get; }

    public Workers Workers { get; }

    public RandomSource Random { get; } = new();

    public Folders Folders { get; }

    public PersistentFiles Files { get; }

    public Preferences Preferences { get; }

    public DeviceFacts Facts => m_Options.Facts;

    public Display Display { get; }

    public Web Web { get; }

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
            Display.Resize(happened.Amount);
        // What hands do over a window that does not run is not meant for the game.
        if (!Presence.IsAway || Presence.HasNews)
            Input.Take(happened);
    }

    /// <summary>One frame. While the player is away nothing runs but the wait for his return.</summary>
    public void Step()
    {
        if (HasEnded)
            return;
        if (m_Options.Window is { } window)
        {
            window.TakesText = Live.Exists(Input.TextTaker);
            window.TakeEvents(Send);
        }
        if (Presence.IsAway && !Presence.HasNews && !m_QuitAsked)
        {
            Clock.Pause();
            return;
        }

        (m_Options.Time as DrivenTime)?.Advance(Clock.FrameLength);
        Clock.Advance();
        m_SoundOutput.Advance();
        Workers.Deliver();
        Web.Step(Clock.UnscaledFrameTime);
        Presence.Report(Scenes.EveryComponent);
        m_SoundOutput.Hold(Presence.IsAway);
        if (m_QuitAsked || Presence.CloseAsked)
        {
            Close();
            return;
        }
        if (Presence.IsAway)
        {
            Preferences.Flush();
            return;
        }

        Input.Read();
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
        if (m_Options.Folders is null)
            Folders.RemoveTemporary();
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
        Preferences.Flush();
        IsClosing = true;
        Scenes.CloseAll();
        Preferences.Flush();
        Web.Close();
        m_SoundOutput.Dispose();
    }
}
