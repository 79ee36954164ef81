using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Runtime.CompilerServices;
using Marrowick.Desktop;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// Runs the whole game and its server on simulated time, as fast as possible, with a scripted player. Used for
/// pictures, tests and measurements. Use it only on the thread that created it.
/// </summary>
public sealed partial class GameRun : IDisposable
{
    /// <summary>Default timeout in seconds of game time.</summary>
    private const double Patience = 20;

    /// <summary>Additional timeout for cut-scenes in town, in seconds.</summary>
    private const double MostStory = 120;

    private readonly RunOptions m_Options;
    private readonly ITimeSource m_Time;
    private readonly Folders m_Folders;
    private readonly Random m_Chance;
    private readonly Dictionary<string, IPEndPoint> m_OwnServerNames = [];
    private FramePacer? m_Pacer;
    private GameServer? m_Server;
    private SdlWindow? m_Window;

    /// <summary>Starts the engine without opening a scene.</summary>
    public GameRun(RunOptions? options = null)
    {
        m_Options = options ?? new RunOptions();
        m_Time = m_Options.IsLive ? new SystemTime() : m_Options.Time;
        m_Folders = m_Options.Folders ?? Folders.Temporary();
        m_Chance = new Random(m_Options.Seed);
        try
        {
            Begin();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Raised before each frame.</summary>
    public event Action? Stepping;

    /// <summary>Raised after each frame.</summary>
    public event Action? Stepped;

    public EngineHost Host { get; private set; }

    /// <summary>Addresses for another game that shares this server.</summary>
    public IReadOnlyDictionary<string, IPEndPoint> Servers => m_Options.Servers ?? m_OwnServerNames;

    /// <summary>Name of the scene that receives input.</summary>
    public string? TopScene => SceneManager.Instance.GetTopLoadedScene()?.Name;

    /// <summary>
    /// Whether no scene is loading, the loading screen is gone, no window is animated or still ignores input, and no call
    /// is pending.
    /// </summary>
    public bool IsAtRest =>
        SceneManager.Instance is { IsTransitioning: false, IsTopSceneUnnoticed: false }
        && Host.Scenes.Find<SceneTransitionUI>() == null
        && (!HttpUtils.AreRequestsActiveOrPending() || HttpUtils.IsErrorDisplayed)
        && !Host.Scenes.FindAll<WindowMotion>().Exists(static window => window.IsMoving);

    /// <summary>Whether the game offers to continue the shift for a price.</summary>
    public bool IsAskedToGoOn => TopScene == ScenePaths.kPayToContinueModal.name && IsAtRest;

    private bool IsBlind => !m_Options.HasWindow && m_Options.Window is null;

    public void Dispose()
    {
        End();
        if (m_Options.Folders is null)
            m_Folders.RemoveTemporary();
    }

    /// <inheritdoc cref="Essentials.OpenScene"/>
    public bool Open(string scene = GameScenes.First) =>
        Essentials.OpenScene(Host, scene, isDone => Until(isDone, what: $"the scene {scene}"));

    /// <summary>Starts the game up to the play button.</summary>
    public void Start()
    {
        Open();
        Await("Play");
    }

    /// <summary>Starts the game up to the town.</summary>
    public void StartInTown()
    {
        Start();
        Tap("Play");
        if (m_Options.HasNews)
            Until(() => IsAtRest && SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kMap), what: "the town");
        else
            AwaitScene(ScenePaths.kMap.name!);
    }

    /// <summary>
    /// Taps through the outro after a shift until the town loads or the next level's window opens. Declines to continue, and
    /// closes the store.
    /// </summary>
    /// <param name="stay">Seconds to stay in the store.</param>
    public void GoThroughOutro(double stay = 0)
    {
        for (var taps = 0; ; taps++)
        {
            Until(
                () => IsOver() || IsToBeClosed() || TopScene == ScenePaths.kLevelOutro.name, 3 * Patience, "the outro");
            if (IsOver())
                return;
            Require(taps < 100, "The outro does not end.");
            if (IsToBeClosed())
            {
                if (TopScene == ScenePaths.kVenueStore.name)
                    Wait(stay);
                if (TopScene != ScenePaths.kVenueStore.name || !TryTap("close/Next level"))
                    Press(Key.Escape);
                Wait(0.2);
                continue;
            }
            var button = Find("Way on/Continue");
            Tap(button != null ? PlaceOf(button) : Host.Display.SafeArea.Size / 2);
            Wait(0.2);
        }

        static bool IsOver() => SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kMap)
            || SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kLevelIntro)
            || SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kCookingLevelIntro);

        bool IsToBeClosed() => IsAskedToGoOn || IsAtRest && (TopScene == ScenePaths.kVenueStore.name
            || TopScene == ScenePaths.kCookingStore.name || TopScene == ScenePaths.kRewardedAdOffer.name
            || TopScene == ScenePaths.kSuperHelperChefSkinPurchaseModal.name);
    }

    /// <summary>Restarts game and server with the same files. No scene is open yet.</summary>
    public void Restart(double secondsLater = 0)
    {
        End();
        m_Options.Time.Advance(secondsLater);
        Begin();
    }

    /// <summary>Restarts game and server without what the game saves at an orderly end.</summary>
    public void Crash()
    {
        // The server saves everything before it answers, so its end changes nothing.
        StopServer();
        var copy = SaveCopy.Of(m_Folders);
        End();
        Directory.Delete(m_Folders.Persistent, recursive: true);
        Directory.Move(copy.Persistent, m_Folders.Persistent);
        copy.RemoveTemporary();
        Begin();
    }

    /// <summary>Calls stay unanswered until <see cref="StartServer"/>.</summary>
    public void StopServer()
    {
        m_Server?.Dispose();
        m_Server = null;
    }

    /// <summary>Restarts the server with the same files.</summary>
    public void StartServer()
    {
        m_Server = new GameServer(m_Folders, m_Time, m_Options, m_Chance);
        foreach (var (name, address) in m_Server.Names)
            m_OwnServerNames[name] = address;
    }

    /// <exception cref="MissingPlatformException">The program would exit with a message here.</exception>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            if (IsBlind)
                Host.Drawing.IsSuspended = Host.Clock.FrameNumber % m_Options.FramesPerPicture != 0;
            Stepping?.Invoke();
            if (m_Pacer is null)
                Host.Step();
            else
                m_Pacer.Step();
            Essentials.Check(Host, m_Server);
            Stepped?.Invoke();
        }
    }

    public void Wait(double seconds) => Step((int)Math.Round(seconds * Clock.FrameRate));

    /// <summary>Advances the clocks of game and server, as after sleep mode, and runs a frame.</summary>
    public void Skip(double seconds)
    {
        m_Options.Time.Advance(seconds);
        Step();
    }

    /// <exception cref="StuckException">The condition is not met in time.</exception>
    public void Until(
        Func<bool> holds,
        double seconds = Patience,
        [CallerArgumentExpression(nameof(holds))] string what = "")
    {
        var framesOfStory = 0;
        var start = m_Time.Seconds;
        for (var frames = seconds * Clock.FrameRate; !holds(); frames--)
        {
            // Skips cut-scenes that begin meanwhile.
            if (SceneManager.Instance.StoryInProgress && framesOfStory++ < MostStory * Clock.FrameRate)
            {
                frames++;
                if (framesOfStory % Clock.FrameRate == 0 && TopScene == ScenePaths.kConversationModal.name && IsAtRest)
                    TryTap("Skip");
            }
            // In real time, frames are shorter while the game loads.
            if (frames <= 0 && (m_Pacer is null || m_Time.Seconds - start >= seconds))
                throw new StuckException(
                    $"Waited in vain for {what}; the scenes are {string.Join(", ", Host.Scenes.All)}.");
            Step();
        }
    }

    /// <summary>Waits until the scene is on top and at rest.</summary>
    public void AwaitScene(string scene, double seconds = Patience)
    {
        Until(() => TopScene == scene && IsAtRest, seconds, $"the scene {scene}");
        // The town first looks for news and accepts no taps meanwhile. A cut-scene may follow.
        for (var frame = 0; frame < 60 && TopScene == ScenePaths.kMap.name && IsTownBusy(); frame++)
            Step();

        static bool IsTownBusy() =>
            MapContentQueue.HasActiveContent() || MapSceneManager.Instance.GetIsMapInputDisabled();
    }

    /// <summary>Waits until a scene is on top and at rest, or an object visible.</summary>
    public void AwaitSceneOrObject(string name, double seconds = Patience) => Until(
        () => Host.Scenes.All.Any(scene => scene.Name == name) ? TopScene == name && IsAtRest : Sees(name),
        seconds, name);

    public void Settle() => Until(() => IsAtRest, what: "rest");

    /// <summary>Saves the next frame. Requires <see cref="RunOptions.HasWindow"/>.</summary>
    public void SavePicture(string file)
    {
        Host.Drawing.IsSuspended = false;
        Step();
        Host.Drawing.TakePicture().SavePng(file);
        Host.Drawing.IsSuspended = true;
    }

    /// <summary>Saves all sound since the last such call as WAV. Requires <see cref="RunOptions.Recorder"/>.</summary>
    public void SaveSound(string file)
    {
        var recorder = m_Options.Recorder ?? throw new InvalidOperationException("This run has no recorder.");
        recorder.Save(file);
        recorder.Clear();
    }

    private static void KeepStoryAway(Scene scene, SceneLoadMode mode)
    {
        if (scene.Name == ScenePaths.kMap.name)
            QuestIntroOutroController.Instance.StartsQuests = false;
        if (scene.Name == ScenePaths.kLevelOutro.name)
            LevelOutroController.Instance.FollowsStory = false;
    }

    /// <summary>Prevents news in town by marking each kind as just shown.</summary>
    private static void KeepNewsAway(Scene scene, SceneLoadMode mode)
    {
        if (scene.Name == ScenePaths.kMap.name && StaticConfigController.Instance.Config is { } config)
        {
            LocalSaveManager.Instance.MarkContentPlacementLimitsAsShown(
                [.. config.contentPlacementLimits.Values.Where(static limit => limit.HasCooldown())],
                ServerTimeController.Instance.GetServerDateTime());
        }
    }

    [MemberNotNull(nameof(Host))]
    private void Begin()
    {
        if (m_Options.Servers is null)
            StartServer();
        if (m_Options.HasWindow)
            m_Window = new SdlWindow(new WindowOptions { Size = m_Options.Size, IsOffscreen = true });
        var links = new LaunchLink();
        if (m_Options.Link is not null)
            links.Put(m_Options.Link);
        Host = new EngineHost(new HostOptions
        {
            Time = m_Time,
            Window = m_Options.Window ?? m_Window,
            SoundRecorder = m_Options.Recorder,
            Folders = m_Folders,
            Facts = new DeviceFacts { Language = m_Options.Language, MemoryMegabytes = m_Options.MemoryMegabytes },
            Servers = Servers,
            Assemblies = [typeof(GameScenes).Assembly],
            StartHooks = StartHooks.InOrder,
            LaunchLink = links,
            IsDeveloper = m_Options.IsDeveloper,
        });
        m_Pacer = m_Options.IsLive ? new FramePacer(Host) : null;
        Workshop.Open(Host, m_Options.HasDiagnostics);
        if (!m_Options.HasNews)
            Host.Scenes.SceneLoaded += KeepNewsAway;
        if (!m_Options.HasStory)
            Host.Scenes.SceneLoaded += KeepStoryAway;
        // Without a graphics card, drawing takes far longer than the rest of a frame.
        Host.Drawing.IsSuspended = m_Options.HasWindow;
        if (IsBlind)
            Resize(m_Options.Size.Width, m_Options.Size.Height);
    }

    private void End()
    {
        Host?.Dispose();
        m_Window?.Dispose();
        m_Window = null;
        StopServer();
    }
}
