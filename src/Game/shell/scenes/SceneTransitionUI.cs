using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loading screen: closes over the game, shows the progress and opens again. It exists for the whole session, inactive
/// while hidden.
/// </summary>
public sealed class SceneTransitionUI : Component
{
    private const string DefaultTip = "LOC_ID_LOADING_TIP_DEFAULT";
    private const string NextTipKey = "SceneTransitionUI/next_tip";
    private const string NextCookingTipKey = "SceneTransitionUI/next_cooking_tip";
    private const string IntroSound = "event:/sfx/general_ui/loading_screen_wallpaper_start";
    private const string OutroSound = "event:/sfx/general_ui/loading_screen_wallpaper_end";

    /// <summary>Maximum speed of the progress display in percent per second.</summary>
    private const float FastestProgress = 500;

    /// <summary>
    /// Part of the way to <see cref="MaxEstimate"/> that the display covers in a second while nothing can be measured.
    /// </summary>
    private const float EstimatedProgress = 0.2f;

    /// <summary>Percentage that only real progress exceeds.</summary>
    private const float MaxEstimate = 97;

    /// <summary>Share of the scene itself in its loading. The rest is what it contains.</summary>
    private const float SceneShare = 0.2f;

    /// <summary>Seconds for which the closed screen stays empty, since most places load faster than one can read.</summary>
    private const double TimeToContent = 0.5;

    /// <summary>If a place took more seconds than this to load, its screen is not empty the next time.</summary>
    private const double LongLoading = 1.5;

    /// <summary>Percentage at which the town is loaded, but waits for the server.</summary>
    private const int TownPercent = 90;

    private readonly IntegerString m_IntegerString = new();

    /// <summary>Seconds for which the screen was closed the last time, by scene.</summary>
    private readonly Dictionary<AssetPath, double> m_LoadingTimes = [];

    /// <summary>Shows a tip or an error.</summary>
    [Authored] internal Label m_Message;
    [Authored] internal List<string> m_LoadingTipLocIds = [];

    /// <summary>Tips on the way to and from a cooking venue, where the others do not apply.</summary>
    [Authored] internal List<string> m_CookingTipLocIds = [];
    [Authored] internal Colour m_NormalTextColor = Colour.White;
    [Authored] internal Colour m_ErrorTextColor = new(1, 0, 0);
    [Authored] internal Label m_ProgressPercent;
    [Authored] internal FillBar m_ProgressBar;

    /// <summary>Appears when loading takes longer.</summary>
    [Authored] internal WindowMotion m_Content;

    /// <summary>Contains the frame animation for closing and opening.</summary>
    [Authored] internal SceneObject m_FlashAnimation;

    /// <summary>Animations for closing, in sequence. The last one covers the whole screen.</summary>
    [Authored] internal List<string> m_AnimIntroSequence = [];
    [Authored] internal List<string> m_AnimOutroSequence = [];
    /// <summary>Takes all clicks, until the screen opens.</summary>
    [Authored] internal SceneObject? m_Cover;
    [Authored] internal float quickTimeScale = 100;

    private AFlashAnimController? m_FlashAnimationController;
    private float m_BaseTimeScale = 1;
    private TransitionState m_AnimState;
    private CompleteTransitionDelegate? m_OnCompleteTransitionDelegate;
    private float m_ShownPercent;

    /// <summary>Real time at which the content appears.</summary>
    private double m_ContentTime;

    private AssetPath m_ScenePath;
    private double m_ClosingTime;
    private (float Share, float Weight) m_Download;
    private (float Share, float Weight) m_Load;
    private (float Share, float Weight) m_Assets;

    /// <summary>Percentages at which the loading of the current scene begins and ends.</summary>
    private (int Start, int End) m_Range;

    /// <summary>Scene whose download is shown, until the screen opens again.</summary>
    private AssetPath? m_DownloadingScenePath;
    private SceneOperation? m_LoadingOperation;
    private bool m_MapLoadActive;

    /// <summary>True when no request needs the screen. It may still be opening.</summary>
    public static bool IsComplete => GameState.Of<Requests>().Count == 0;

    public bool IsMoving => m_AnimState is TransitionState.Intro or TransitionState.Outro;

    /// <summary>Never decreases.</summary>
    public int ProgressPercent { get; private set; }

    /// <summary>
    /// Closes or opens the screen. It stays closed until every request to show it has been matched by one to hide it.
    /// </summary>
    /// <param name="completeTransitionDelegate">
    /// Called once, when the animation has finished, or at once when nothing changes.
    /// </param>
    public void StartTransition(
        AssetPath scenePathBeingLoaded, bool show, bool quick, CompleteTransitionDelegate? completeTransitionDelegate)
    {
        if (m_OnCompleteTransitionDelegate is not null)
        {
            DebugUtils.LogError("Attempting to start transition while transition already in progress!", context: this);
            completeTransitionDelegate?.Invoke(m_AnimState == TransitionState.Shown);
            return;
        }
        m_OnCompleteTransitionDelegate = completeTransitionDelegate;
        var requests = GameState.Of<Requests>();
        if (show && ++requests.Count == 1)
            Close(scenePathBeingLoaded, quick);
        else if (!show && requests.Count > 0 && --requests.Count == 0 && m_AnimState != TransitionState.Hidden)
            Open(quick);
        if (quick || m_AnimState is TransitionState.Hidden or TransitionState.Shown)
            Arrive();
    }

    /// <summary>Shows the loading of another scene in what is left of the bar, while the screen is closed.</summary>
    public void Expect(AssetPath scenePath)
    {
        m_Range = (ProgressPercent, scenePath == ScenePaths.kMap ? TownPercent : 100);
        m_Download = (0, DLCController.Instance.BundleQueue.IsDownloaded(scenePath.bundle) ? 0 : 3);
        m_Load = (0, 1);
        m_Assets = (0, scenePath == ScenePaths.kMap ? 1 : 0);
    }

    /// <summary>Leaves much of the bar for what follows the current scene, since it often takes longer.</summary>
    public void ExpectMore() => m_Range.End = 60;

    public void SetMessage(string mesg, bool error)
    {
        m_Message.Text = mesg;
        m_Message.Colour = error ? m_ErrorTextColor : m_NormalTextColor;
    }

    /// <param name="progress">From 0 to 1.</param>
    public void SetSceneDownloadProgress(float progress) => TakeProgress(ref m_Download, progress);

    /// <param name="progress">From 0 to 1.</param>
    public void SetSceneLoadProgress(float progress) => TakeProgress(ref m_Load, progress);

    /// <summary>Takes the progress of what a loaded scene contains, except for the town.</summary>
    /// <param name="progress">From 0 to 1.</param>
    public void SetSceneContentProgress(float progress) =>
        SetSceneLoadProgress(float.Lerp(SceneShare, 1, progress));

    /// <param name="progress">From 0 to 1.</param>
    public void SetSceneAssetLoadProgress(float progress) => TakeProgress(ref m_Assets, progress);

    /// <summary>Includes the loading of the town's pictures in the progress.</summary>
    public void SetMapLoadActive(bool mapLoadActive) => m_MapLoadActive = mapLoadActive;

    /// <summary>Includes the loading of a scene in the progress.</summary>
    public void SetLoadAsync(SceneOperation? loadingOperation) => m_LoadingOperation = loadingOperation;

    /// <summary>Includes the download of a scene's bundle in the progress.</summary>
    public void SetDownload(AssetPath? scenePath) => m_DownloadingScenePath = scenePath;

    protected override void Created()
    {
        m_FlashAnimationController = m_FlashAnimation.FindBelow<AFlashAnimController>(withInactive: true);
        if (m_FlashAnimationController != null)
            m_BaseTimeScale = m_FlashAnimationController.TimeScale;
    }

    protected override void Frame()
    {
        Watch();
        var time = Runtime.Clock.UnscaledFrameTime;
        var estimate = m_ShownPercent
            + Math.Max(0, MaxEstimate - m_ShownPercent) * Math.Min(1, EstimatedProgress * time);
        ShowPercent(Math.Max(estimate, Math.Min(ProgressPercent, m_ShownPercent + FastestProgress * time)));
        // A missing animation counts as finished.
        if (IsMoving && (m_FlashAnimationController == null || !m_FlashAnimationController.IsPlaying))
            Arrive();
        if (m_AnimState == TransitionState.Shown && Runtime.Clock.RealTime >= m_ContentTime)
            m_Content.SceneObject.IsActive = true;
    }

    /// <summary>Runs the pending callbacks.</summary>
    protected override void Destroyed()
    {
        StopWatching();
        Report();
    }

    private void Close(AssetPath scenePath, bool quick)
    {
        SceneObject.IsActive = true;
        m_ScenePath = scenePath;
        ProgressPercent = 0;
        ShowPercent(0);
        Expect(scenePath);
        StopWatching();
        SceneManager.Instance.OnLoadStarted += SetLoadAsync;
        SceneManager.Instance.OnDownloadStarted += OnDownloadStarted;
        SetMessage(ChooseTip(), error: false);
        // Plays faster when it interrupts the opening.
        Play(TransitionState.Intro, m_AnimIntroSequence, IntroSound, quick || m_AnimState == TransitionState.Outro);
    }

    private void Open(bool quick)
    {
        StopWatching();
        if (m_AnimState == TransitionState.Shown)
            m_LoadingTimes[m_ScenePath] = Runtime.Clock.RealTime - m_ClosingTime;
        ProgressPercent = 100;
        if (m_Content.SceneObject.IsActive)
            m_Content.Close();
        Play(TransitionState.Outro, m_AnimOutroSequence, OutroSound, quick);
    }

    private void OnDownloadStarted(AssetPath scenePath) => SetDownload(scenePath);

    private void Watch()
    {
        if (m_DownloadingScenePath is { } path)
            SetSceneDownloadProgress(
                DLCController.Instance.BundleQueue.BundleLoader.GetDownloadProgressInBundle(path.bundle!));
        if (m_LoadingOperation is not null)
        {
            SetSceneDownloadProgress(1);
            SetSceneLoadProgress(m_LoadingOperation.Progress * (m_Assets.Weight > 0 ? 1 : SceneShare));
        }
        if (m_MapLoadActive && MapStreamingManager.InstanceExists)
            SetSceneAssetLoadProgress(MapStreamingManager.Instance!.CalculatePercentLoaded());
    }

    private void StopWatching()
    {
        if (SceneManager.InstanceOrNull is { } scenes)
        {
            scenes.OnLoadStarted -= SetLoadAsync;
            scenes.OnDownloadStarted -= OnDownloadStarted;
        }
        (m_DownloadingScenePath, m_LoadingOperation, m_MapLoadActive) = (null, null, false);
    }

    private void Play(TransitionState state, List<string> labels, string sound, bool quick)
    {
        m_AnimState = state;
        GameObjectUtils.LazySetActive(m_Cover, state == TransitionState.Intro);
        if (m_FlashAnimationController != null)
        {
            m_FlashAnimationController.TimeScale = quick ? quickTimeScale : m_BaseTimeScale;
            m_FlashAnimationController.PlaySequence(labels, willLoopFinalLabel: false);
        }
        AudioManager.InstanceOrNull?.PlaySound(sound);
    }

    private void Arrive()
    {
        if (m_AnimState == TransitionState.Intro)
        {
            (m_AnimState, m_ClosingTime) = (TransitionState.Shown, Runtime.Clock.RealTime);
            var isLong = m_LoadingTimes.GetValueOrDefault(m_ScenePath) > LongLoading;
            m_ContentTime = m_ClosingTime + (isLong ? 0 : TimeToContent);
        }
        else if (m_AnimState == TransitionState.Outro)
            m_AnimState = TransitionState.Hidden;
        SceneObject.IsActive = m_AnimState != TransitionState.Hidden;
        Report();
    }

    private void Report()
    {
        var callback = m_OnCompleteTransitionDelegate;
        m_OnCompleteTransitionDelegate = null;
        callback?.Invoke(m_AnimState == TransitionState.Shown);
    }

    private void TakeProgress(ref (float Share, float Weight) part, float share)
    {
        part.Share = share;
        var weight = m_Download.Weight + m_Load.Weight + m_Assets.Weight;
        var sum = m_Download.Share * m_Download.Weight
            + m_Load.Share * m_Load.Weight
            + m_Assets.Share * m_Assets.Weight;
        ProgressPercent = Math.Max(
            ProgressPercent, (int)float.Lerp(m_Range.Start, m_Range.End, sum / weight));
    }

    private void ShowPercent(float percent)
    {
        m_ShownPercent = percent;
        m_IntegerString.SetFormat("{0}" + StringUtils.NumberFormat.PercentSymbol);
        m_ProgressPercent.Text = m_IntegerString.ToString((int)percent);
        // Never quite empty, because a character walks on the filled part.
        m_ProgressBar.Share = Math.Max(1, percent) / 100;
    }

    /// <summary>Shows the tips one after another, also across starts of the game.</summary>
    private string ChooseTip()
    {
        var texts = StringManager.Instance;
        var isCooking = m_CookingTipLocIds.Count > 0
            && LevelSelectionController.InstanceOrNull?.SelectedLevelType == Level.LevelType.cooking;
        var (tips, key) = isCooking ? (m_CookingTipLocIds, NextCookingTipKey) : (m_LoadingTipLocIds, NextTipKey);
        if (tips.Count > 0)
        {
            var next = Runtime.Preferences.GetInteger(key) % tips.Count;
            Runtime.Preferences.SetInteger(key, next + 1);
            var tip = tips[next];
            if (texts.HasString(tip))
                return texts.GetString(tip);
        }
        return texts.HasString(DefaultTip) ? texts.GetString(DefaultTip) : "Loading...";
    }

    private sealed class Requests
    {
        public int Count;
    }
}
