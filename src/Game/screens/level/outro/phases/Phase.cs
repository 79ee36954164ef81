using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Phase of the outro scene. <see cref="LevelOutroController"/> prepares all phases and then plays them in order. The
/// first tap skips the animations, also those of the later phases, and the next ends the phase. Times are in seconds.
/// </summary>
public abstract partial class Phase : Component, IComparable<Phase>
{
    public const string kOutroScreenAssetBundle = "bundle_outro_ui";
    public const string kCharacterTemplate = "LevelOutroPimsy";

    /// <summary>Lowest first.</summary>
    [Authored] internal int m_PlayOrder;

    [Authored] internal float m_EndPhaseDelayTime = 1;
    [Authored] internal CanvasTransform m_OffscreenDestTransform;

    /// <summary>Phases with the same parent share one figure.</summary>
    [Authored] internal Transform m_CharacterParent;

    [Authored] internal CollectToHUD m_CollectToHud;

    private Tween? m_WaitForPhaseToEndDelaySequence;
    private double m_InputBlockEnd = -1;
    private Action? m_PhaseFinishedCallback;

    public bool IsWaitingForTap { get; private set; }

    public bool IsEndingPhase { get; set; }

    /// <summary>Whether the player has skipped the animations.</summary>
    public bool IsSkipped { get; private set; }

    protected static LevelOutroController Outro => LevelOutroController.Instance;

    /// <summary>Whether all animations have ended, so that there is nothing left to skip.</summary>
    protected virtual bool IsSettled => IsWaitingForTap;

    protected static bool IsInTutorial => TutorialManager.Instance.InTutorialMode;

    protected LevelOutroCharacter? Character { get; private set; }

    /// <summary>True when the figure could not be loaded. The phase then runs without it.</summary>
    protected bool HasCharacterError { get; private set; }

    protected bool IsInputBlocked => Runtime.Clock.RealTime <= m_InputBlockEnd;

    public int CompareTo(Phase? other) => other == null ? 0 : m_PlayOrder - other.m_PlayOrder;

    public virtual void PreloadPhase(Action preloadDoneCallback) => LoadCharacter(() =>
    {
        HasCharacterError = Character == null;
        InvokeUtils.ProtectedInvoke(preloadDoneCallback);
    });

    /// <summary>Starts the phase, whose object is already active.</summary>
    /// <param name="phaseFinishedCallback">Called once.</param>
    public virtual void StartPhase(Action phaseFinishedCallback)
    {
        IsWaitingForTap = IsEndingPhase = IsSkipped = false;
        GameObjectUtils.LazySetActive(m_TapToContinueLabel, false);
        m_PhaseFinishedCallback = phaseFinishedCallback;
        ListenToButtons(true);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.LevelOutroPhaseShown, $"{m_PlayOrder}");
    }

    /// <summary>Ends the phase after a delay for closing animations. A second call ends it at once.</summary>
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

    /// <summary>Handles taps anywhere and the back key, once the phase has started.</summary>
    public virtual void OnScreenTap()
    {
        if (IsInputBlocked)
            return;
        if ((IsWaitingForTap || IsTapRequested) && !ShouldShowRetryAndContinueButtons)
            EndPhase();
        else
            Skip();
    }

    /// <summary>Skips the animations, except in tutorials.</summary>
    public void Skip()
    {
        if (IsSettled || IsEndingPhase || IsInTutorial)
            return;
        IsSkipped = true;
        SkipToEnd();
    }

    /// <summary>Shows the final state of all animations and waits for the player.</summary>
    protected abstract void SkipToEnd();

    /// <summary>Ignores taps for some seconds. Those on buttons that can already be seen wait until then.</summary>
    protected void AddInputBlocker(float time)
    {
        m_InputBlockEnd = Runtime.Clock.RealTime + time;
        var buttons = SceneObject.FindAbove<UIRaycaster>();
        if (buttons == null)
            return;
        buttons.PushDisable();
        new Sequence().AppendInterval(time).OnEnd(buttons.PopDisable).InRealTime().BoundTo(buttons);
    }

    /// <summary>Runs the callback after a delay, replacing the one pending in the handle.</summary>
    protected void DoDelayTween(float delay, ref Tween? tweenSequence, Action callback)
    {
        tweenSequence?.Kill();
        tweenSequence = new Sequence().AppendInterval(delay).OnEnd(callback).BoundTo(this);
    }

    private void LoadCharacter(Action callback)
    {
        var parent = m_CharacterParent.SceneObject;
        Character = parent.FindBelow<LevelOutroCharacter>(withInactive: true);
        if (Character != null)
        {
            callback();
            return;
        }
        var path = GetCharacterTemplate();
        AssetPooler.Instance.PoolAsync(new AssetPooler.PoolRequest(path.bundle, path.name, 1, (_, isLoaded) =>
        {
            if (isLoaded)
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
