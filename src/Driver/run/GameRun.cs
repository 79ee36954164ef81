using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Runtime.CompilerServices;
using Marrowick.Desktop;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>
/// The whole game and its server on driven time, as fast as the machine can, with a player who is told what to do.
/// Pictures, tests and measures play through it. It belongs to the thread that made it.
/// </summary>
public sealed partial class GameRun : IDisposable
{
    /// <summary>Seconds of the game after which the player gives up waiting.</summary>
    private const double Patience = 20;

    /// <summary>Seconds that a scene in town may take besides.</summary>
    private const double MostStory = 120;

    private readonly RunOptions m_Options;
    private readonly ITimeSource m_Time;
    private readonly Folders m_Folders;
    private readonly Random m_Chance;
    private readonly Dictionary<string, IPEndPoint> m_OwnServerNames = [];
    private FramePacer? m_Pacer;
    private GameServer? m_Server;
    private SdlWindow? m_Window;

    /// <summary>The engine runs; no scene is open yet.</summary>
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

    /// <summary>Before each frame.</summary>
    public event Action? Stepping;

    /// <summary>After each frame.</summary>
    public event Action? Stepped;

    public EngineHost Host { get; private set; }

    /// <summary>For another game that is to play on the same server.</summary>
    public IReadOnlyDictionary<string, IPEndPoint> Servers => m_Options.Servers ?? m_OwnServerNames;

    /// <summary>The name of the scene that takes the fingers.</summary>
    public string? TopScene => SceneManager.Instance.GetTopLoadedScene()?.Name;

    /// <summary>No scene comes or goes, no window swells or shrinks, no call waits for its answer.</summary>
    public bool IsAtRest =>
        !SceneManager.Instance.IsTransitioning
        && (!HttpUtils.AreRequestsActiveOrPending() || HttpUtils.IsErrorDisplayed)
        && !Host.Scenes.FindAll<WindowMotion>().Exists(static window => window.IsMoving);

    /// <summary>The shift could go on for a price.</summary>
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

    /// <summary>From the first picture up to the play button.</summary>
    public void Start()
    {
        Open();
        Await("Play");
    }

    /// <summary>From the first picture into the town.</summary>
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
    /// Taps from the end of a shift through all the outro shows until the way to town has begun. He declines to go on,
    /// and closes the store behind the outro.
    /// </summary>
    public void GoThroughOutro()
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
                Press(Key.Escape);
                Wait(0.2);
                continue;
            }
            var button = Find("Way on/Continue");
            Tap(button != null ? PlaceOf(button) : Host.Display.SafeArea.Size / 2);
            Wait(0.2);
        }

        static bool IsOver() => SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kMap);

        bool IsToBeClosed() => IsAskedToGoOn || IsAtRest && (TopScene == ScenePaths.kVenueStore.name
            || TopScene == ScenePaths.kCookingStore.name || TopScene == ScenePaths.kRewardedAdOffer.name
            || TopScene == ScenePaths.kSuperHelperChefSkinPurchaseModal.name);
    }

    /// <summary>Ends game and server, and begins both again with the files they left. No scene is open yet.</summary>
    public void Restart(double secondsLater = 0)
    {
        End();
        m_Options.Time.Advance(secondsLater);
        Begin();
    }

    /// <summary>Calls get no answer until <see cref="StartServer"/>.</summary>
    public void StopServer()
    {
        m_Server?.Dispose();
        m_Server = null;
    }

    /// <summary>With the files that it has left.</summary>
    public void StartServer()
    {
        m_Server = new GameServer(m_Folders, m_Time, m_Options, m_Chance);
        foreach (var (name, address) in m_Server.Names)
            m_OwnServerNames[name] = address;
    }

    /// <exception cref="MissingPlatformException">Here the program would end with a message.</exception>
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

    /// <summary>The clocks of game and server jump, as when the machine has slept; then one frame runs.</summary>
    public void Skip(double seconds)
    {
        m_Options.Time.Advance(seconds);
        Step();
    }

    /// <exception cref="StuckException">It does not hold within so many seconds.</exception>
    public void Until(
        Func<bool> holds,
        double seconds = Patience,
        [CallerArgumentExpression(nameof(holds))] string what = "")
    {
        var framesOfStory = 0;
        for (var frames = seconds * Clock.FrameRate; !holds(); frames--)
        {
            // He has come for something else, and does not wait for people to finish.
            if (SceneManager.Instance.StoryInProgress && framesOfStory++ < MostStory * Clock.FrameRate)
            {
                frames++;
                if (framesOfStory % Clock.FrameRate == 0 && TopScene == ScenePaths.kConversationModal.name && IsAtRest)
                    TryTap("Skip");
            }
            if (frames <= 0)
                throw new StuckException(
                    $"Waited in vain for {what}; the scenes are {string.Join(", ", Host.Scenes.All)}.");
            Step();
        }
    }

    /// <summary>Until it is on top and all is at rest.</summary>
    public void AwaitScene(string scene, double seconds = Patience)
    {
        Until(() => TopScene == scene && IsAtRest, seconds, $"the scene {scene}");
        // The town looks for news first, and takes no taps meanwhile. A story there may last.
        for (var frame = 0; frame < 60 && TopScene == ScenePaths.kMap.name && IsTownBusy(); frame++)
            Step();

        static bool IsTownBusy() =>
            MapContentQueue.HasActiveContent() || MapSceneManager.Instance.GetIsMapInputDisabled();
    }

    /// <summary>A scene, until it is on top and all is at rest, or an object, until it can be seen.</summary>
    public void AwaitSceneOrObject(string name, double seconds = Patience) => Until(
        () => Host.Scenes.All.Any(scene => scene.Name == name) ? TopScene == name && IsAtRest : Sees(name),
        seconds, name);

    public void Settle() => Until(() => IsAtRest, what: "rest");

    /// <summary>Of the next frame. Needs <see cref="RunOptions.HasWindow"/>.</summary>
    public void SavePicture(string file)
    {
        Host.Drawing.IsSuspended = false;
        Step();
        Host.Drawing.TakePicture().SavePng(file);
        Host.Drawing.IsSuspended = true;
    }

    /// <summary>All that was heard since the last such file, as WAV. Needs <see cref="RunOptions.Recorder"/>.</summary>
    public void SaveSound(string file)
    {
        var recorder = m_Options.Recorder ?? throw new InvalidOperationException("This run has no recorder.");
        recorder.Save(file);
        recorder.Clear();
    }

    /// <summary>The player has just been shown something of each sort.</summary>
    private static void KeepStoryAway(Scene scene, SceneLoadMode mode)
    {
        foreach (var quests in scene.FindAll<QuestMapHudButton>(withInactive: true))
            quests.StartsQuests = false;
    }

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
        // Without a graphics card a real picture takes far longer than all the rest of its frame.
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
