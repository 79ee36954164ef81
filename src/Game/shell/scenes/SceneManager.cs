using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Manages the engine's scene stack: a base scene with modal scenes above it. A change replaces the whole stack by a
/// new base scene, a push adds a modal scene, and a pop removes one.
/// </summary>
/// <remarks>
/// <code>
/// request             while idle                    during a scene change
/// ChangeScene         starts                        fails at once
/// PushScene           starts                        fails at once
/// ForceChangeScene    starts                        is queued
/// ForcePushScene      starts                        is queued
/// PopScene            starts                        fails at once, unless allowed by the caller
/// </code>
/// Requests run through the steps in <c>SceneManager.Steps.cs</c>. Exactly one of the two callbacks is called at the
/// end, when the manager is ready for the next request.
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
        Runtime.Clock.IsNextFrameAwaited = () =>
            IsAnswerAwaited || ParticleScreenWipeController.InstanceOrNull is { IsClosed: true };
    }

    /// <summary>Raised before a change, while all scenes are still loaded.</summary>
    public event Action? BeforeChangeScene;

    /// <summary>Raised when the previous scenes have been unloaded and the next one has not been loaded.</summary>
    public event Action? AfterPreviousBaseSceneUnloaded;

    /// <summary>Raised when the bundle is open and the scene starts loading.</summary>
    public event Action<SceneOperation>? OnLoadStarted;

    /// <summary>Raised when the bundle of a scene has to be opened and possibly downloaded first.</summary>
    public event Action<AssetPath>? OnDownloadStarted;

    /// <summary>Raised when scenes were added or removed, or another one is on top.</summary>
    public event Action? OnStackModified;

    public event Action<string>? OnPopSceneNameAttempted;

    /// <summary>Raised with the new value.</summary>
    public event Action<bool>? OnStoryInProgressUpdated;

    /// <summary>Raised with the new value.</summary>
    public event Action<bool>? OnVenueWillWaitForAssetPoolingUpdated;

    /// <summary>True while a level is being played.</summary>
    public bool GameplayInProgress { get; set; }

    public bool IsTransitioningToVenue { get; set; }

    /// <summary>True while the player watches a story sequence without input.</summary>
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

    /// <summary>Makes changes to a venue wait until its pools are full.</summary>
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

    /// <summary>True during a scene change.</summary>
    public bool IsTransitioning =>
        m_SceneLoadingOp is not null || m_UnloadingScenes.Count > 0 || m_ScenePreloadInProgress;

    public void Initialize() => OnSceneStackModified();

    /// <summary>Blocks other scene changes while a caller loads scenes itself.</summary>
    public void ScenePreloadInProgress(bool inProgress)
    {
        m_ScenePreloadInProgress = inProgress;
        PushPendingScenesIfNotBusy();
    }

    /// <summary>
    /// Returns true only for the top scene, once the player has noticed it, and for none during a scene change. Objects
    /// outside scenes always receive input.
    /// </summary>
    public bool TakesTaps(Scene? scene) =>
        scene is null || !Runtime.Scenes.All.Contains(scene)
        || !IsTransitioning && scene == Runtime.Scenes.Active && !IsUnnoticed(scene);

    public void SortCanvases() => m_CanvasSorter.SortCanvases();

    /// <summary>
    /// Called when the game restarts. All requests so far fail, the current one at its end. Does not announce the end of
    /// a story, because listeners would continue with the old scenes.
    /// </summary>
    public void Reset()
    {
        GameplayInProgress = false;
        m_StoryInProgress = false;
        m_ScenePreloadInProgress = false;
        IsRestarting = true;
        if (m_SceneLoadingOp is { } op)
            op.isOutdated = true;
        DropAll(m_ScenesBelowQuestion);
        DropAll(m_ScenesToForce);
    }

    public override void ServiceUpdate()
    {
        FollowRequests();
        KeptClick.Update();
        // The bundle service may be missing, because this runs where no bundles are used too.
        m_SceneLoader.Update();
        TellOfLoad();
        m_Wait?.Invoke();
    }

    /// <summary>Called when the game quits. Cancels everything in progress.</summary>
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
        Runtime.Clock.IsNextFrameAwaited = null;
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
