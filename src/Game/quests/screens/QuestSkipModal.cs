using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Completes a quest for pearls.</summary>
public sealed class QuestSkipModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const float INTRO_TWEEN_TIME = 0.75f;
    private const float OUTRO_TWEEN_TIME = 0.5f;

    [Authored] internal CanvasTransform m_ScaleInOutRoot = null!;
    [Authored] internal CanvasGroup m_FadeInOutRoot = null!;
    [Authored] internal AsyncImageLAF m_QuestIcon = null!;
    [Authored] internal Label m_QuestProgressAmount = null!;
    [Authored] internal Label m_QuestName = null!;
    [Authored] internal Label m_SkipCostAmount = null!;

    /// <summary>Says what the player gets, so that nobody expects what the quest asks for.</summary>
    [Authored] internal Label m_Reward = null!;

    [Authored] internal CanvasTransform m_BalanceChangeFxPos = null!;
    [Authored] internal SceneObject m_BalanceChangeFxPrefab = null!;
    [Authored] internal SceneObject m_BalanceChangeFxCanvas = null!;

    private bool m_IgnoreTaps = true;
    private Tween? m_IntroOutroTween;
    private Quest m_Quest;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public static void Show(Quest quest)
    {
        if (GetSkipCostInGems(quest.status) > 0)
            SceneUtils.PushAndFill<QuestSkipModal>(ScenePaths.kQuestSkipModal, modal => modal.Populate(quest));
        else
            DebugUtils.LogError(
                $"QuestSkipPopup: can't open because quest with id '{quest.id}' is invalid or doesn't have a valid gems "
                + "skip cost!");
    }

    /// <summary>Returns 0 for a price in another currency.</summary>
    public static int GetSkipCostInGems(QuestStatus? status) =>
        status?.skipCost is { type: AwardableItemType.Currency, refId: (int)StaticConfig.CurrencyType.kGold } cost
            ? Math.Max(cost.quantity, 0)
            : 0;

    public static bool IsQuestSkippable(Quest quest, DateTime now) =>
        IsQuestActive(quest, now) && quest.status!.IsSkippable();

    public static bool IsQuestActive(Quest quest, DateTime now) => quest.IsValid && quest.IsActive(now);

    public void Populate(Quest quest)
    {
        m_Quest = quest;
        m_QuestIcon.SetSpriteAsync(quest.config?.GetIcon());
        m_QuestName.Text = quest.GetLocalizedName();
        var status = quest.status!;
        GameObjectUtils.LazySetActive(m_QuestProgressAmount, status.totalProgress > 1);
        m_QuestProgressAmount.Localize("QuestModal:Slot:ProgressText", status.currentProgress, status.totalProgress);
        m_SkipCostAmount.Text = IconUtils.FormatItemQuantityWithInlineIconTag(status.skipCost);
        m_Reward.Text = "";
        RewardManager.Instance.GetRewardAsync(quest.config!.rewardId, reward =>
        {
            if (Live.Exists(m_Reward) && reward is not null)
                m_Reward.Localize(
                    // The pearls then replace the coins, and all else follows as usual.
                    quest.type == QuestType.SpendQuantityXofCurrencyY
                        ? "QuestSkipModal:Reward:Instead"
                        : "QuestSkipModal:Reward",
                    [IconUtils.FormatItemQuantitiesWithInlineIconTag(reward.GetItemQuantities(), " ")]);
        });
    }

    public void OnSkipButtonPressed()
    {
        if (m_IgnoreTaps || !m_Quest.IsValid)
            return;
        if (!IsQuestSkippable(m_Quest, Now))
        {
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
            BeginClosing();
            return;
        }
        ItemQuantity[] cost =
            [new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, GetSkipCostInGems(m_Quest.status))];
        var icon = m_QuestIcon.NewImageSlot;
        var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            cost, $"quest_id_{m_Quest.id}_skip", icon.Sprite, (canPay, _) =>
            {
                if (canPay && Live.Exists(this)
                    && IsQuestSkippable(QuestManager.Instance.GetQuestById(m_Quest.id), Now))
                    OnSkipButtonPressed();
            });
        if (shortage != StoreUIUtils.OpenICFlowResult.None)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        m_IgnoreTaps = true;
        QuestManager.Instance.SkipQuest(m_Quest.id, _ =>
        {
            if (Live.Exists(this))
                BeginClosing();
        });
        if (BalanceChange.Spawn(
            m_BalanceChangeFxPrefab, m_BalanceChangeFxCanvas, m_BalanceChangeFxPos.Position,
            ItemQuantity.NegateQuantities(cost)))
            AudioManager.Instance.PlaySound("event:/sfx/quest/quest_complete");
    }

    public void OnCloseButtonPressed()
    {
        if (m_IgnoreTaps)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        BeginClosing();
    }

    public void BeginClosing()
    {
        m_IgnoreTaps = true;
        Move(0, OUTRO_TWEEN_TIME, Close);
    }

    public void Close()
    {
        m_IgnoreTaps = true;
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Created()
    {
        m_ScaleInOutRoot.LocalScale = new(0, 0, 1);
        m_FadeInOutRoot.Alpha = 0;
        QuestManager.Instance.OnQuestChanged += OnQuestChanged;
        QuestManager.Instance.OnQuestsRemoved += OnQuestsRemoved;
    }

    protected override void Started()
    {
        Move(1, INTRO_TWEEN_TIME, OnIntroTweenComplete);
        // Registered until the window is gone, so that an early key press does not close the screen below.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: false);
    }

    protected override void Frame()
    {
        if (!m_IgnoreTaps && m_Quest.IsValid && !IsQuestActive(m_Quest, Now))
            OnCloseButtonPressed();
    }

    protected override void Destroyed()
    {
        m_IntroOutroTween?.Kill();
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
        if (QuestManager.InstanceOrNull is not { } quests)
            return;
        quests.OnQuestChanged -= OnQuestChanged;
        quests.OnQuestsRemoved -= OnQuestsRemoved;
    }

    private void OnIntroTweenComplete() => m_IgnoreTaps = false;

    private void OnQuestChanged(Quest quest)
    {
        if (quest.id != m_Quest.id)
            return;
        m_Quest = quest;
        if (!IsQuestSkippable(quest, Now))
            BeginClosing();
    }

    private void OnQuestsRemoved(List<Quest> quests)
    {
        if (quests.Exists(quest => quest.id == m_Quest.id))
            BeginClosing();
    }

    private void Move(float end, float seconds, Action onEnd)
    {
        m_IntroOutroTween?.Kill();
        m_IntroOutroTween = new Sequence()
            .Append(m_ScaleInOutRoot.TweenScale(end, seconds).WithEase(Ease.InOutBack))
            .Join(m_FadeInOutRoot.TweenAlpha(end, seconds))
            .OnEnd(onEnd)
            .InRealTime()
            .BoundTo(this);
    }
}
