/*
 * Base for a slot that shows one quest and turns taps into requests or navigation. A subclass
 * supplies the quest through ShownQuest, fills the slot with ShowQuest and reacts to
 * OnQuestChanged, which is subscribed from Started until Destroyed. Created must run before
 * ShowQuest, because it records the button positions that ShowQuest restores. Action taps go
 * through an autosave step to Act, which runs the quest controller's deep link. Frame requests
 * refreshes for the shown quest and runs the countdown of the cheat taps.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Quest in a list: description, progress and action buttons.</summary>
public abstract class AQuestSlot : Component, IProgressModalSlotView
{
    private const int CHEAT_SKIP_NUM_TAPS = 3;
    /// <summary>
    /// Used as the starting opacity of the cheat text, which Frame lowers by the frame time, so the
    /// opacity itself is the countdown.
    /// </summary>
    private const float CHEAT_SKIP_TIME_TO_TAP = 1;

    [Authored] internal CanvasTransform m_RootTransform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal AsyncImageLAF m_QuestIcon = null!;
    [Authored] internal Label m_QuestName = null!;
    [Authored] internal Label m_ProgressText = null!;
    [Authored] internal FillBar m_ProgressFill;
    [Authored] internal Label m_TimeLeftText = null!;
    [Authored] internal SceneObject m_QuestCompleteParent = null!;

    /// <summary>Marks a quest that the button in town counts.</summary>
    [Authored] internal SceneObject m_WaitingBadge = null!;

    /// <summary>Assets needed by the screen that the button opens.</summary>
    [Authored] internal AssetRequirementSet? m_RequiredVenueBundles;
    [Authored] internal ButtonAdv m_SkipButton = null!;
    [Authored] internal Label m_SkipButtonText = null!;
    [Authored] internal ButtonAdv m_ActionButtonLarge = null!;
    [Authored] internal Label m_ActionButtonLargeText = null!;
    [Authored] internal ButtonAdv m_ActionButtonSmall = null!;
    [Authored] internal Label m_ActionButtonSmallText = null!;

    /// <summary>Developer cheat: three quick taps complete the quest.</summary>
    [Authored] internal ButtonAdv m_CheatSkipButton;
    [Authored] internal Label m_CheatSkipText;

    /// <summary>
    /// Falls below 0 when tapping goes on after the third tap, and returns to the full number only
    /// when the text has faded out.
    /// </summary>
    private int m_CheatSkipNumTapsLeft = CHEAT_SKIP_NUM_TAPS;
    private Vector2 m_SkipButtonOrigPos;
    private Vector2 m_ActionButtonSmallOrigPos;

    public Vector2 SlotBounds => m_RootTransform.Rect.Size;

    /// <summary>
    /// May be invalid, so members that use it outside ShowQuest check IsValid or pass it on with
    /// null-tolerant access.
    /// </summary>
    protected abstract Quest ShownQuest { get; }

    /// <summary>
    /// Looked up at each access, so it follows ShownQuest when the slot gets another quest.
    /// </summary>
    protected IQuestController Controller => QuestControllers.GetForQuest(ShownQuest);

    protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>
    /// Checked by the skip and action buttons, but not by the cheat button.
    /// </summary>
    protected virtual bool ShouldIgnoreButtonTaps =>
        SceneManager.Instance.IsTransitioning || LevelConfigController.Instance.IsExecutingRequests();

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public abstract bool SetContent(IProgressModalSlotContent? content);

    public void OnSkipButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_back_1");
        if (!ShouldIgnoreButtonTaps && ShownQuest.IsValid)
            QuestSkipModal.Show(ShownQuest);
    }

    public void OnActionButtonPressed()
    {
        // Without a requirement set the asset check is passed over; with one, the tap does nothing
        // until its assets are loaded.
        if (ShouldIgnoreButtonTaps || m_RequiredVenueBundles != null && !AssetRequirementSet.VerifyLoaded(m_RequiredVenueBundles))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // Kept in a local, so that the callback acts on the tapped quest even if the slot shows
        // another one by then.
        var quest = ShownQuest;
        CheatsController.Instance.AutosaveBeforeTodoList(quest.config?.lookup ?? "", () => Act(quest));
    }

    public void OnCheatSkipButtonPressed()
    {
        if (!CheatsController.Instance.Enabled)
            return;
        m_CheatSkipNumTapsLeft--;
        m_CheatSkipText.Text = m_CheatSkipNumTapsLeft switch
        {
            > 1 => StringUtils.FormatNumbers($"{m_CheatSkipNumTapsLeft} taps till cheat skip!"),
            1 => "1 tap till cheat skip!",
            _ => "Cheat skipping...",
        };
        // Each tap restores full opacity and so restarts the countdown.
        m_CheatSkipText.SceneObject.IsActive = true;
        m_CheatSkipText.Colour = m_CheatSkipText.Colour.WithAlpha(CHEAT_SKIP_TIME_TO_TAP);
        var quest = ShownQuest;
        // Only the tap that reaches exactly 0 sends the request; a fourth quick tap gives −1 and
        // is ignored. A quest at 2 of 5 is advanced by the missing 3, and one with nothing missing
        // is left alone.
        if (m_CheatSkipNumTapsLeft == 0 && quest is { IsValid: true, State: QuestState.Started }
            && quest.status!.totalProgress - quest.status.currentProgress is >= 1 and var missing
            && !QuestManager.Instance.IsCheatAdvanceQuestRequested(quest.id))
            CheatsController.Instance.AutosaveBeforeTodoList(
                quest.config?.lookup ?? "", () => QuestManager.Instance.CheatAdvanceQuest(quest.id, missing));
    }

    protected override void Created()
    {
        // Both places are saved because ShowQuest moves the skip button between them.
        m_SkipButtonOrigPos = PlaceOf(m_SkipButton).AnchoredPosition;
        m_ActionButtonSmallOrigPos = PlaceOf(m_ActionButtonSmall).AnchoredPosition;
        GameObjectUtils.LazySetActive(m_CheatSkipButton, CheatsController.Instance.Enabled);
        GameObjectUtils.LazySetActive(m_CheatSkipText, false);
    }

    protected override void Started() => QuestManager.Instance.OnQuestChanged += OnQuestChanged;

    protected override void Destroyed()
    {
        // The manager may already be gone here. While it exists, its event would keep a reference
        // to this slot and go on calling it.
        if (QuestManager.InstanceOrNull is { } quests)
            quests.OnQuestChanged -= OnQuestChanged;
    }

    protected override void Frame()
    {
        // Repeats in each frame for as long as the controller asks for it.
        if (ShownQuest.IsValid && Controller.RequiresUpdateFromServer(ShownQuest))
            QuestManager.Instance.RefreshQuests();
        // The active text is the sign that a countdown is running.
        if (!m_CheatSkipText.SceneObject.IsActive)
            return;
        var alpha = m_CheatSkipText.Colour.A - Runtime.Clock.FrameTime;
        m_CheatSkipText.Colour = m_CheatSkipText.Colour.WithAlpha(Math.Max(alpha, 0));
        if (alpha > 0)
            return;
        m_CheatSkipText.SceneObject.IsActive = false;
        m_CheatSkipNumTapsLeft = CHEAT_SKIP_NUM_TAPS;
    }

    /// <summary>
    /// Called for changes of any quest, so implementations must compare it with the shown one.
    /// </summary>
    protected abstract void OnQuestChanged(Quest quest);

    /// <summary>Performs the action of the button.</summary>
    protected virtual void Act(Quest quest)
    {
        var changes = Controller.PerformDeepLink(quest);
        var window = ProgressModal.CurrentInstance;
        if (window == null)
            return;
        // Mirrors the choice in ShowQuest, so the effect starts at the button that is visible.
        var button = m_ActionButtonSmall.SceneObject.IsActive ? m_ActionButtonSmall : m_ActionButtonLarge;
        window.SpawnBalanceChangeEffect(button.Transform.Position, changes);
    }

    /// <summary>Sets the object names by which tutorials find the buttons.</summary>
    protected void NameButtons(string prefix, int id)
    {
        m_ActionButtonSmall.SceneObject.Name = $"{prefix}_{id}_Small Action Button";
        m_ActionButtonLarge.SceneObject.Name = $"{prefix}_{id}_Large Action Button";
    }

    /// <param name="action">Button text; null hides the button.</param>
    protected void ShowQuest(Quest quest, string? action, string skip)
    {
        // The quest must have both config and status; an invalid one would throw here.
        var status = quest.status!;
        m_QuestName.Text = quest.GetLocalizedName();
        m_QuestIcon.SetSpriteAsync(quest.config!.GetIcon());
        ShowProgress(quest, status);

        var isSkippable = status.IsSkippable();
        GameObjectUtils.LazySetActive(m_SkipButton, isSkippable);
        // Without an action the skip button takes the place of the small action button, which is
        // hidden then.
        PlaceOf(m_SkipButton).AnchoredPosition = action is null ? m_ActionButtonSmallOrigPos : m_SkipButtonOrigPos;
        m_SkipButtonText.Text = skip;
        // The small button leaves room for the skip button, and the large one is used when there
        // is no skipping. At most one of them is active.
        GameObjectUtils.LazySetActive(m_ActionButtonSmall, action is not null && isSkippable);
        GameObjectUtils.LazySetActive(m_ActionButtonLarge, action is not null && !isSkippable);
        m_ActionButtonSmallText.Text = m_ActionButtonLargeText.Text = action ?? "";
        m_QuestCompleteParent.IsActive = quest.State is QuestState.ReadyToFinish or QuestState.Complete;
        // Filtered to a single id, the count acts as a yes or no by the same rules as the total,
        // including 0 during the first tutorial.
        m_WaitingBadge.IsActive = QuestUtils.DetermineQuestNotificationCount(other => other.id == quest.id) > 0;
    }

    private static CanvasTransform PlaceOf(Component button) => (CanvasTransform)button.Transform;

    private void ShowProgress(Quest quest, QuestStatus status)
    {
        // Goals of a single step show no bar. The minimum of 2 also keeps the division below from
        // dividing by zero.
        var isCounted = status.totalProgress >= 2
            && !QuestTypeUtils.ShouldInhibitQuestProgressDisplayForQuestType(quest.type);
        GameObjectUtils.LazySetActive(m_ProgressText, isCounted);
        m_ProgressFill.SceneObject.IsActive = isCounted;
        // The cast prevents integer division: 3 of 4 gives 0.75 rather than 0.
        m_ProgressFill.Share = isCounted ? (float)status.currentProgress / status.totalProgress : 0;
        if (isCounted)
            m_ProgressText.Localize("QuestModal:Slot:ProgressText", status.currentProgress, status.totalProgress);
    }
}
