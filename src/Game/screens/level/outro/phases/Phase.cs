using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// One act of the outro scene. <see cref="LevelOutroController"/> prepares all, then plays them one by one. A first tap
/// skips to where the phase waits, the next ends it. Times are seconds.
/// </summary>
public abstract partial class Phase : Component, IComparable<Phase>
{
    public const string kOutroScreenAssetBundle = "bundle_outro_ui";
    public const string kCharacterTemplate = "LevelOutroPimsy";

    /// <summary>The lowest comes first.</summary>
    [Authored] internal int m_PlayOrder;

    [Authored] internal float m_EndPhaseDelayTime = 1;
    [Authored] internal CanvasTransform? m_OffscreenDestTransform;

    /// <summary>Phases with the same parent share one figure.</summary>
    [Authored] internal Transform? m_CharacterParent;

    [Authored] internal CollectToHUD? m_CollectToHud;

    private Tween? m_WaitForPhaseToEndDelaySequence;
    private double m_InputBlockEnd = -1;
    private Action? m_PhaseFinishedCallback;

    public bool IsWaitingForTap { get; private set; }

    public bool IsEndingPhase { get; set; }

    protected static LevelOutroController Outro => LevelOutroController.Instance;

    protected static bool IsInTutorial => TutorialManager.Instance.InTutorialMode;

    protected LevelOutroCharacter? Character { get; private set; }

    /// <summary>The phase is prepared, and has to do without a figure.</summary>
    protected bool HasCharacterError { get; private set; }

    protected bool IsInputBlocked => Runtime.Clock.RealTime <= m_InputBlockEnd;

    public int CompareTo(Phase? other) => other == null ? 0 : m_PlayOrder - other.m_PlayOrder;

    public virtual void PreloadPhase(Action preloadDoneCallback) => LoadCharacter(() =>
    {
        HasCharacterError = Character == null;
        InvokeUtils.ProtectedInvoke(preloadDoneCallback);
    });

    /// <summary>Its object is active by now.</summary>
    /// <param name="phaseFinishedCallback">Is called once.</param>
    public virtual void StartPhase(Action phaseFinishedCallback)
    {
        IsWaitingForTap = IsEndingPhase = false;
        GameObjectUtils.LazySetActive(m_TapToContinueLabel, false);
        m_PhaseFinishedCallback = phaseFinishedCallback;
        ListenToButtons(true);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.LevelOutroPhaseShown, $"{m_PlayOrder}");
    }

    /// <summary>Leaves things time to go away. A second call does not wait for that.</summary>
    public virtual void EndPhase()
    {
        ListenToButtons(false);
        if (IsEndingPhase)
        {
            Finish();
            return;
        }
        IsEndingPhase = true;
        DoDelayTween(m_EndPhaseDelayTime, ref m_WaitForPhaseToEndDelaySequence, Finish);
    }

    /// <summary>Anywhere on the screen, or the back key. Never before the start.</summary>
    public virtual void OnScreenTap()
    {
        if (IsInputBlocked)
            return;
        if (!IsWaitingForTap && !IsEndingPhase && !IsInTutorial)
            SkipToEnd();
        else if (IsWaitingForTap && !ShouldShowRetryAndContinueButtons)
            EndPhase();
    }

    /// <summary>Shows all as it would be after its movements, and waits for the player.</summary>
    protected abstract void SkipToEnd();

    protected void AddInputBlocker(float time) => m_InputBlockEnd = Runtime.Clock.RealTime + time;

    /// <summary>Takes the place of what the handle has waited for.</summary>
    protected void DoDelayTween(float delay, ref Tween? tweenSequence, Action callback)
    {
        tweenSequence?.Kill();
        tweenSequence = new Sequence().AppendInterval(delay).OnEnd(callback).BoundTo(this);
    }

    private void LoadCharacter(Action callback)
    {
        var parent = m_CharacterParent == null ? null : m_CharacterParent.SceneObject;
        Character = parent == null ? null : parent.FindBelow<LevelOutroCharacter>(withInactive: true);
        if (parent == null || Character != null)
        {
            callback();
            return;
        }
        var path = GetCharacterTemplate();
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(path.bundle, path.name, 1, (_, isLoaded) =>
        {
            if (isLoaded && parent != null)
                Place(AssetPooler.Instance.GetFromPool<SceneObject>(path, loadImmediateFallback: true), parent);
            InvokeUtils.ProtectedInvoke(callback);
        }));
    }

    private static AssetPath GetCharacterTemplate() => VovadazTreasureManager.Instance.IsInVovadazLevel()
        ? new AssetPath("bundle_character_vovadaz1", "LevelOutroVovadaz")
        : LevelSelectionController.Instance.SelectedChapter?.GetAsset("level_outro", "character_prefab")?.Path
        ?? new AssetPath(kOutroScreenAssetBundle, kCharacterTemplate);

    private void Place(SceneObject? figure, SceneObject parent)
    {
        if (figure == null)
            return;
        figure.SetParent(parent, keepWorld: false);
        figure.IsActive = true;
        Character = figure.GetComponent<LevelOutroCharacter>();
        if (Character == null)
            return;
        Character.SetOffscreenDestTransform(m_OffscreenDestTransform);
        Character.SetToOffscreen();
    }

    private void Finish()
    {
        m_WaitForPhaseToEndDelaySequence?.Kill();
        var callback = m_PhaseFinishedCallback;
        m_PhaseFinishedCallback = null;
        InvokeUtils.ProtectedInvoke(callback);
    }
}
