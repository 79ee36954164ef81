/*
 * Runs the window that introduces a quest chain. Show opens it, fills it through Populate and then
 * calls its own callback; Populate can take a separate callback for the end of the window. Frame
 * keeps the timer current and closes the window when the quest's time is up. Play, Later and the
 * back key all end in BeginClosing, which lets the window leave and then calls InvokeOnDone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces a quest chain and lets the player start it. Closes when its time has run out.</summary>
public sealed class LTQuestIntroModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_BodyText = null!;
    [Authored] internal SceneObject m_TimerContainer = null!;
    [Authored] internal Label m_TimerText = null!;
    [Authored] internal LTQuestSlotProgressBar m_ProgressBar = null!;

    private LTActiveQuests? m_QuestChain;
    private Action? m_OnDoneAction;
    /// <summary>
    /// −1 matches no time that is displayed, so the first one is always written.
    /// </summary>
    private int m_DisplayedTimeInSeconds = -1;

    /// <summary>
    /// Keeps taps and the expiry check from closing a window that is still moving or already on its
    /// way out.
    /// </summary>
    private bool IsInteractionEnabled => !m_Window.IsMoving && !m_Window.IsClosing;

    private Quest CurrentQuest => m_QuestChain?.GetActiveQuest() ?? Quest.Invalid;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="modalOverride">Replaces the default window for this chain.</param>
    /// <param name="onDone">Called when the window is open or has failed to open.</param>
    public static void Show(AssetInfo? modalOverride, LTActiveQuests? questChain, Action? onDone)
    {
        // Both cases still call onDone, so a caller that waits for it can go on. Only the cutscene
        // is reported as an error.
        if (questChain is null || MapSceneManager.Instance.IsCutsceneInProgress)
        {
            if (questChain is not null)
                DebugUtils.LogError("Can't open the event intro/outro modal if a cutscene is in progress!");
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        SceneUtils.PushAndFill<LTQuestIntroModal>(
            AssetInfo.IsValid(modalOverride) ? modalOverride!.Path : ScenePaths.kLTQIntroModal,
            modal =>
            {
                // No callback is passed on, because onDone is called right here on opening and
                // must not run again on closing.
                modal.Populate(questChain, null);
                InvokeUtils.ProtectedInvoke(onDone);
            },
            () => InvokeUtils.ProtectedInvoke(onDone));
    }

    public void Populate(LTActiveQuests? questChain, Action? onDoneAction)
    {
        // Without a chain nothing is stored, and onDoneAction is not called either.
        if (questChain is null)
            return;
        (m_QuestChain, m_OnDoneAction) = (questChain, onDoneAction);
        m_BodyText.Localize(questChain.LTConfig.locIdDescription);
        UpdateTimer();
        m_ProgressBar.Populate(questChain, attemptToLoadMissingRewards: true);
        // Loads the cutscene ahead of time; no callback is needed because nothing here uses the
        // result.
        if (GetIntroCutsceneAssetToShow() is { } cutscene)
            DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(cutscene.Path, null);
    }

    public void OnPlayButtonPressed()
    {
        if (!IsInteractionEnabled)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        // Asks for the first startable quest, which need not be CurrentQuest. The window closes
        // even if there is none.
        var quest = m_QuestChain?.GetFirstStartableQuest() ?? Quest.Invalid;
        if (quest.IsStartable)
            QuestIntroOutroController.Instance.TryStartOrFinishQuest(quest, null, ignoreLTQChecks: true);
        BeginClosing();
    }

    public void OnLaterButtonPressed() => Leave("modal_generic_dismiss_2");

    public void OnBackKey() => Leave("modal_generic_dismiss");

    public void BeginClosing() => m_Window.Leave(InvokeOnDone);

    protected override void Started() =>
        AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");

    protected override void Frame()
    {
        UpdateTimer();
        // Time left is rounded up to whole seconds, so 0.4 seconds still count as 1 and the window
        // closes at 0. A quest without a limit gives −1 and keeps it open.
        if (IsInteractionEnabled && LTQuestSlot.GetQuestTimeLeft(CurrentQuest, Now) is >= 0 and < 1)
            BeginClosing();
    }

    /// <summary>
    /// Covers a window that is removed without leaving normally. After a normal close the callback
    /// has already been cleared.
    /// </summary>
    protected override void Destroyed() => InvokeOnDone();

    private void Leave(string sound)
    {
        AudioManager.Instance.PlaySound(Sounds + sound);
        if (IsInteractionEnabled)
            BeginClosing();
    }

    private AssetInfo? GetIntroCutsceneAssetToShow() => CurrentQuest.config?.GetIntroCutscene();

    private void UpdateTimer()
    {
        if (m_QuestChain is null)
            return;
        // A chain limit of 90 minutes gives a steady 5400 seconds, so the text is written once.
        // Without such a limit the value counts down with the quest.
        var seconds = GetTimeLeftToDisplay();
        // Hides the timer at 0 and also at −1, the value for no limit.
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds >= 1);
        if (seconds < 1 || seconds == m_DisplayedTimeInSeconds)
            return;
        m_DisplayedTimeInSeconds = seconds;
        m_TimerText.Text = TimeFormatUtils.TextFormatTimeLeft(seconds);
    }

    /// <summary>Returns the time limit of the chain, or else the remaining time of the quest.</summary>
    private int GetTimeLeftToDisplay() => m_QuestChain!.LTConfig.timeLimitInMinutes is > 0 and var minutes
        ? minutes * 60
        : LTQuestSlot.GetQuestTimeLeft(CurrentQuest, Now);

    private void InvokeOnDone()
    {
        var action = m_OnDoneAction;
        // Cleared before the call, so that neither Destroyed nor a callback that closes the window
        // again can run it twice.
        m_OnDoneAction = null;
        InvokeUtils.ProtectedInvoke(action);
    }
}
