using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The stack of scenes: the engine's own list, a base scene and modal ones on top of it. A change puts another base
/// scene in the place of them all, a push lays a modal one on top, a pop takes one away.
/// </summary>
/// <remarks>
/// <code>
/// request             while nothing comes or goes   otherwise
/// ChangeScene         begins                        fails at once
/// PushScene           begins                        fails at once
/// ForceChangeScene    begins                        waits for its turn
/// ForcePushScene      begins                        waits for its turn
/// PopScene            begins                        fails at once, unless the caller allows it
/// </code>
/// What has begun takes the steps of <c>SceneManager.Steps.cs</c>. Whichever way it ends, exactly one of the two
/// callbacks hears of it, and by then the manager is ready for the next request.
/// </remarks>
public sealed partial class SceneManager : AService<SceneManager>, IInitialize
{
    private const string kSceneTransitionUIPrefabName = "Prefabs/SceneTransitionUI";

    private readonly SceneLoader m_SceneLoader = DLCController.Instance.SceneLoader;
    private readonly CanvasSorter m_CanvasSorter = new();
    private SceneTransitionUI? m_SceneTransitionUI;
    private bool m_ScenePreloadInProgress;
    private bool m_StoryInProgress;
    private string m_RunningSceneSample = "";

    public SceneManager()
    {
        ServicesManager.Instance.StartService(this);
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        Runtime.Scenes.SceneUnloaded += OnSceneUnloaded;
    }

    /// <summary>A change begins; all scenes are still there.</summary>
    public event Action? BeforeChangeScene;

    /// <summary>The scenes before are gone, and the next one has not come yet.</summary>
    public event Action? AfterPreviousBaseSceneUnloaded;

    /// <summary>The bundle of a scene is open, and the scene itself is being loaded.</summary>
    public event Action<SceneOperation>? OnLoadStarted;

    /// <summary>The bundle of a scene has to open first, and perhaps to be downloaded.</summary>
    public event Action<AssetPath>? OnDownloadStarted;

    /// <summary>Scenes have come or gone, or another one is on top.</summary>
    public event Action? OnStackModified;

    public event Action<string>? OnPopSceneNameAttempted;

    /// <summary>Raised with each new value.</summary>
    public event Action<bool>? OnStoryInProgressUpdated;

    /// <summary>Raised with each new value.</summary>
    public event Action<bool>? OnVenueWillWaitForAssetPoolingUpdated;

    /// <summary>A level is being played.</summary>
    public bool GameplayInProgress { get; set; }

    public bool IsTransitioningToVenue { get; set; }

    /// <summary>The player watches something and has nothing to do.</summary>
    public bool StoryInProgress
    {
        get => m_StoryInProgress;
        set
        {
            if (m_StoryInProgress == value)
                return;
            m_StoryInProgress = value;
            InvokeUtils.ProtectedInvoke(OnStoryInProgressUpdated, value);
        }
    }

    /// <summary>Changes to a venue wait until its pools are full.</summary>
    public bool VenueWillWaitForAssetPooling
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            InvokeUtils.ProtectedInvoke(OnVenueWillWaitForAssetPoolingUpdated, value);
        }
    }

    /// <summary>Scenes come or go.</summary>
    public bool IsTransitioning =>
        m_SceneLoadingOp is not null || m_UnloadingScenes.Count > 0 || m_ScenePreloadInProgress;

    public void Initialize() => OnSceneStackModified();

    /// <summary>Whoever loads scenes on his own has the others wait.</summary>
    public void ScenePreloadInProgress(bool inProgress)
    {
        m_ScenePreloadInProgress = inProgress;
        PushPendingScenesIfNotBusy();
    }

    /// <summary>
    /// Fingers reach only the scene on top, and none while scenes come or go. What is in no scene is free.
    /// </summary>
    public bool TakesTaps(Scene? scene) =>
        scene is null || !Runtime.Scenes.All.Contains(scene) || !IsTransitioning && scene == Runtime.Scenes.Active;

    public void SortCanvases() => m_CanvasSorter.SortCanvases();

    /// <summary>The game starts anew. Nobody hears that a story has ended, or the old places would go on.</summary>
    public void Reset()
    {
        GameplayInProgress = false;
        m_StoryInProgress = false;
        ScenePreloadInProgress(false);
    }

    public override void ServiceUpdate()
    {
        // Also where no bundles are needed, so that nobody has set up their service.
        m_SceneLoader.Update();
        TellOfLoad();
        m_Wait?.Invoke();
    }

    /// <summary>The end of the game. Nothing that is under way goes on.</summary>
    public override void ServiceStopped()
    {
        m_StepNumber++;
        m_SceneLoadingOp = null;
    }

    public override void Destroy()
    {
        base.Destroy();
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        Runtime.Scenes.SceneUnloaded -= OnSceneUnloaded;
        if (m_SceneTransitionUI != null)
            m_SceneTransitionUI.SceneObject.Destroy();
    }

    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        OnSceneStackModified();
        var samples = VeskaPerformanceAnalyticsManager.Instance;
        if (m_RunningSceneSample.Length > 0)
            samples.LogPerfSampleEnd(m_RunningSceneSample, -1);
        m_RunningSceneSample = $"sample_scene_{next.Name}";
        samples.LogPerfSampleStart(m_RunningSceneSample, -1, PerfType.ALL);
    }

    private void OnSceneStackModified()
    {
        if (m_SceneTransitionUI == null)
            m_SceneTransitionUI = MakeSceneTransitionUI();
        InvokeUtils.ProtectedInvoke(OnStackModified);
    }

    private static SceneTransitionUI? MakeSceneTransitionUI()
    {
        var template = Runtime.Bundles.BuiltIn.Load<SceneObject>(kSceneTransitionUIPrefabName);
        if (template == null)
            return null;
        var screen = template.CopyAsDraft();
        screen.Name = "SceneManager_SceneTransitionUI";
        screen.IsActive = false;
        screen.Enter();
        Runtime.Scenes.MakeSurvivor(screen);
        return screen.GetComponent<SceneTransitionUI>();
    }
}
