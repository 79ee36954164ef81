using System.Globalization;

namespace Marrowick.Engine;

/// <summary>
/// One running engine. Its owner calls <see cref="Step"/> once for each frame: the program thirty times a second, a
/// test as fast as it likes.
/// </summary>
public sealed class EngineHost : IDisposable
{
    private const int MostPhysicsSteps = 5;

    private readonly HostOptions m_Options;
    private readonly Action<PlatformEvent> m_Send;
    private readonly SoundOutput m_SoundOutput;
    private readonly Lazy<TextSprites?> m_TextSprites;
    private double m_PhysicsDebt;
    private volatile bool m_QuitAsked;
    private bool m_IsStepping;

    public EngineHost(HostOptions options)
    {
        m_Options = options;
        m_Send = Send;
        Clock = new Clock(options.Time);
        Workers = new Workers(options.Time.IsDriven);
        Routines = new Routines(Clock);
        Tweens = new Tweens(Clock);
        DelayedCalls = new DelayedCalls(Clock);
        Destroys = new Destroys(Clock);
        Scenes = new SceneList(this);
        Folders = options.Folders ?? Folders.Temporary();
        Classes = new ClassTable([typeof(EngineHost).Assembly, .. options.Assemblies]);
        Bundles = new BundleList(Classes, Workers, Folders.Shipped);
        Scenes.Sources.Add(Bundles);
        m_TextSprites = new Lazy<TextSprites?>(() => Bundles.BuiltIn.Load<TextSprites>(Engine.TextSprites.AssetName));
        Files = new PersistentFiles(Folders.Persistent);
        Preferences = new Preferences(Folders.Persistent);
        Display = new Display(options.Window);
        Clipboard = new Clipboard(options.Window);
        Browser = new Browser(options.Window);
        Reminders = new ReminderPlan(Clock, options);
        Web = new Web(Workers, options.Time.IsDriven, options.Servers);
        BundleCache = new BundleCache(Path.Combine(Folders.Cache, "bundles"), Bundles, Workers, Web);
        Drawing = new Drawing(options.Window?.Graphics ?? new SilentGraphics(), Display, Scenes);
        Pointers = new Pointers(Input, Display);
        if (!options.Time.IsDriven)
            Random.Seed(options.Time.UtcDate.GetHashCode());

        Runtime.Attach(this);
        m_SoundOutput = new SoundOutput(Clock, options);
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        foreach (var hook in options.StartHooks)
            Guard.Raise(hook);
    }

    /// <summary>Raised before anything is shut down: preferences and files can still be written.</summary>
    public event Action? Quitting;

    /// <summary>
    /// Raised after <see cref="Quitting"/> and before the scenes are destroyed, to shut down services. Nothing new is
    /// created any more.
    /// </summary>
    public event Action? Closing;

    /// <summary>Raised only by a developer's command.</summary>
    public event Action? MemoryLow;

    public Clock Clock { get; }

    public SceneList Scenes { get; }

    public ClassTable Classes { get; }

    public BundleList Bundles { get; }

    public BundleCache BundleCache { get; }

    public Drawing Drawing { get; }

    public Canvases Canvases { get; } = new();

    public Tweens Tweens { get; }

    public Pointers Pointers { get; }

    /// <summary>Sprites that every text can show by name, if the application has such a set.</summary>
    public TextSprites? TextSprites => m_TextSprites.Value;

    public Physics Physics { get; } = new();

    public Presence Presence { get; } = new();

    public Input Input { get; } = new();

    public Sounds Sounds => m_SoundOutput.Sounds;

    public Workers Workers { get; }

    public RandomSource Random { get; } = new();

    public Folders Folders { get; }

    public PersistentFiles Files { get; }

    public Preferences Preferences { get; }

    public DeviceFacts Facts => m_Options.Facts;

    public Display Display { get; }

    public Web Web { get; }

    public Clipboard Clipboard { get; }

    public Browser Browser { get; }

    public ReminderPlan Reminders { get; }

    public LaunchLink LaunchLink => m_Options.LaunchLink;

    /// <inheritdoc cref="HostOptions.IsDeveloper"/>
    public bool IsDeveloper => m_Options.IsDeveloper;

    /// <summary>True when the game has ended; further steps do nothing.</summary>
    public bool HasEnded { get; private set; }

    internal Passes Passes { get; } = new();

    internal Routines Routines { get; }

    internal Movers Movers { get; } = new();

    internal DelayedCalls DelayedCalls { get; }

    internal Destroys Destroys { get; }

    /// <summary>Ends the game in the next step. Can be called from any thread.</summary>
    public void Quit() => m_QuitAsked = true;

    public void ReportLowMemory() => Guard.Raise(MemoryLow);

    /// <summary>Draws a camera with all canvas changes of this frame.</summary>
    internal void DrawNow(Camera camera)
    {
        Canvases.UpdateNow();
        Drawing.Draw(camera);
    }

    /// <summary>Sends an event as if it came from the window. Tests and scripts play the game through it.</summary>
    public void Send(PlatformEvent happened)
    {
        if (happened.Kind == PlatformEventKind.CloseAsked)
            Quit();
        else if (happened.Kind == PlatformEventKind.Resized)
            Display.Resize(happened.Amount);
        var wasAway = Presence.IsAway;
        Presence.Take(happened.Kind);
        // Input to a window in the background is not meant for the game.
        if (!wasAway || !Presence.IsAway)
            Input.Take(happened);
    }

    /// <summary>Runs one frame. While the game is in the background, only its focus events are handled.</summary>
    public void Step()
    {
        if (HasEnded)
            return;
        RefuseInsideStep();
        m_IsStepping = true;
        try
        {
            TakeEvents();
            m_SoundOutput.Hold(Presence.IsAway);
            if (Presence.IsAway)
                StandStill();
            else
                BeginFrame();
            var hasNews = Presence.Report(Scenes);
            Reminders.Run(m_Options.Window, Presence.IsAway);
            if (m_QuitAsked)
                Close();
            else if (!Presence.IsAway)
                RunFrame();
            else if (hasNews)
                Preferences.Flush();
        }
        finally
        {
            m_IsStepping = false;
        }
    }

    public void Dispose()
    {
        RefuseInsideStep();
        Close();
        Runtime.Detach();
        if (m_Options.Folders is null)
            Folders.RemoveTemporary();
    }

    private void TakeEvents()
    {
        LaunchLink.CallPlayer(m_Options.Window);
        if (m_Options.Window is not { } window)
            return;
        window.TakesText = Live.Exists(Input.TextTaker) && Input.TextTaker.WantsText;
        if (window.TakesText)
            window.TypingArea = Input.TextTaker!.TypingArea;
        window.TakeEvents(m_Send);
    }

    private void StandStill()
    {
        Clock.Pause();
        m_SoundOutput.Advance();
    }

    private void BeginFrame()
    {
        (m_Options.Time as DrivenTime)?.Advance(Clock.FrameLength);
        Clock.Advance();
        m_SoundOutput.Advance();
        Sounds.TellNews();
        Workers.Deliver();
        Web.Step(Clock.UnscaledFrameTime);
        LaunchLink.Tell();
    }

    private void RunFrame()
    {
        Input.Read();
        Canvases.FollowScreen();
        Scenes.Process();
        Passes.RunStarts();
        StepPhysics();
        Pointers.Run();

        Passes.RunFrames();
        Routines.Resume(atFrameEnd: false);
        DelayedCalls.Run();
        Tweens.Run();
        Movers.Run();

        Passes.RunStarts();
        Passes.RunLateFrames();
        Destroys.Run();
        Sounds.FollowSources();

        Canvases.Finish();
        Passes.RunVisibility();
        if (!Drawing.IsSuspended && Clock.TakePictureTurn())
        {
            Drawing.Draw();
            m_Options.Window?.Present();
        }
        Routines.Resume(atFrameEnd: true);
    }

    private void StepPhysics()
    {
        m_PhysicsDebt = Math.Min(m_PhysicsDebt + Clock.FrameTime, MostPhysicsSteps * Physics.StepLength);
        while (m_PhysicsDebt >= Physics.StepLength - 1e-9)
        {
            m_PhysicsDebt -= Physics.StepLength;
            Clock.PhysicsTime += Physics.StepLength;
            Passes.RunPhysicsSteps();
            Physics.Step((float)Physics.StepLength);
        }
    }

    private void Close()
    {
        if (HasEnded)
            return;
        HasEnded = true;
        Scenes.TellEveryone(static c => c.Quitting());
        Guard.Raise(Quitting);
        Preferences.Flush();
        Scenes.Close();
        Guard.Raise(Closing);
        Scenes.EndAll();
        Bundles.CloseAll();
        Preferences.Flush();
        Web.Close();
        m_SoundOutput.Dispose();
    }

    /// <summary>Throws when called from a hook, which must use <see cref="Quit"/> instead.</summary>
    private void RefuseInsideStep()
    {
        if (m_IsStepping)
            throw new InvalidOperationException("The engine is in the middle of a step.");
    }
}
