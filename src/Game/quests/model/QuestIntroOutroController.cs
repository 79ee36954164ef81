using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays cutscenes in town before a quest starts and before a completed one pays its reward. Handles one quest at a
/// time, then continues with the next.
/// </summary>
public sealed partial class QuestIntroOutroController : ASingleton<QuestIntroOutroController>
{
    /// <summary>Seconds before a failed quest is retried automatically.</summary>
    private const float SecondsUntilRetry = 60;

    private readonly QuestManager m_QuestManager = QuestManager.Instance;

    /// <summary>Time of the next automatic retry, by quest id.</summary>
    private readonly Dictionary<int, double> m_LeftAlone = [];

    /// <summary>Quests whose scene the player has left. In the list, they go on without a delay.</summary>
    private readonly HashSet<int> m_Missed = [];

    /// <summary>Completed quests whose scene could not be played. They pay without it the next time.</summary>
    private readonly HashSet<int> m_Unplayable = [];

    private Quest m_CurrentQuest;
    private Func<Quest, DateTime, bool>? m_FollowOnQuestsAdditionalFilter;
    private MapCutscene? m_PreloadedCutscene;

    /// <summary>Whether the player was in the list of quests, or had asked for it, when the current one began or ended.</summary>
    private bool m_IsFromList;

    /// <summary>Whether the list may open by itself after a quest of the story: not before the first shift.</summary>
    private bool m_MayLeadToList;

    /// <summary>Whether the player has asked for the story, and so sees all scenes that wait, one after the other.</summary>
    private bool m_PlaysOn;

    private bool m_IsListOpening;

    private delegate bool BaseFilter(Quest quest, DateTime now, int eventId);

    /// <summary>Whether quests start and end by themselves in town.</summary>
    public bool StartsQuests { get; set; } = true;

    /// <summary>Invalid when no quest is being processed.</summary>
    public Quest CurrentQuest => m_CurrentQuest;

    public AssetPath CurrentCutscenePath { get; private set; }

    /// <summary>Whether a click on the list of quests begins with a scene of the story.</summary>
    public bool IsSceneWaiting => FindWaitingScene().IsValid || IsSceneNext();

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Whether the player has seen enough since the arrival in town.</summary>
    private bool IsResting => !MapContentQueue.News.IncludesStory && m_Earned.Count == 0
        && TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false };

    public static ItemQuantity[] FilterUndisplayableRewards(IEnumerable<ItemQuantity> items) =>
        [
            .. items.Where(static item =>
                item.type != AwardableItemType.FeatureUnlock && !CharacterDataUtils.AnyGoonHasThisSkinItem(item)),
        ];

    public static bool ShouldShowTaskCompleteModalForQuest(Quest quest)
    {
        if (!quest.IsValid)
            return false;
        if (AssetInfo.IsValid(quest.config!.GetOutroCutscene()))
            return quest.IsLimitedTime
                || quest.IsLTEventQuest && !QuestTypeUtils.IsOwnMapItemQuestType(quest.type);
        return quest.IsLimitedTime && ProgressModal.IsOpen;
    }

    /// <summary>Allows an immediate retry, when the player asks for it.</summary>
    public void ForgetFailures() => m_LeftAlone.Clear();

    /// <summary>Returns whether a quest is being processed, or will be as soon as the player is in town.</summary>
    public bool IsQuestDue() =>
        m_CurrentQuest.IsValid || FindFirst(IsStartableOrFinishableHiddenQuest, 0, null).IsValid
        || FindFirst(IsStartableAutoStartQuest, 0, null).IsValid || FindFirst(IsFinishableQuest, 0, null).IsValid;

    /// <param name="forLTEventId">0 for quests outside events.</param>
    public bool TryStartOrFinishHighestPriorityQuest(
        int forLTEventId, Func<Quest, DateTime, bool>? additionalQuestFilter = null) =>
        TryFirst(IsStartableOrFinishableQuest, forLTEventId, additionalQuestFilter);

    public bool TryStartOrFinishHighestPriorityHiddenQuest(
        int forLTEventId, Func<Quest, DateTime, bool>? additionalQuestFilter = null) =>
        TryFirst(IsStartableOrFinishableHiddenQuest, forLTEventId, additionalQuestFilter);

    public bool TryStartHighestPriorityAutoStartQuest(
        int forLTEventId, Func<Quest, DateTime, bool>? additionalQuestFilter = null) =>
        TryFirst(IsStartableAutoStartQuest, forLTEventId, additionalQuestFilter);

    public bool TryFinishHighestPriorityQuest(
        int forLTEventId, Func<Quest, DateTime, bool>? additionalQuestFilter = null) =>
        TryFirst(IsFinishableQuest, forLTEventId, additionalQuestFilter);

    /// <param name="ignoreLTQChecks">
    /// Starts quest chains too, which otherwise start in the window that announces them.
    /// </param>
    /// <returns>Whether a quest is now being processed.</returns>
    public bool TryStartOrFinishQuest(
        Quest quest, Func<Quest, DateTime, bool>? followOnQuestsAdditionalFilter, bool ignoreLTQChecks = false)
    {
        if (m_CurrentQuest.IsValid || !quest.IsValid
            || !ignoreLTQChecks && quest is { IsLimitedTime: true, IsStartable: true, IsFirstQuestInLTChain: true }
            || !quest.IsStartableOrFinishable)
            return false;
        (m_CurrentQuest, m_FollowOnQuestsAdditionalFilter) = (quest, followOnQuestsAdditionalFilter);
        m_Missed.Remove(quest.id);
        (m_IsFromList, m_PlaysOn) = (ProgressModal.IsOpen || m_IsListOpening, false);
        m_MayLeadToList = MapContentQueue.News is { IncludesStory: true, IsStart: false };
        if (quest.IsStartable)
            StartIntroOrOutroCutscene(quest.config!.GetIntroCutscene(), OnIntroEnded);
        // The list that the player wants to see would have to go for it.
        else if (m_Unplayable.Contains(quest.id)
            || m_IsFromList && EndsWithCheer(quest) && !quest.IsLTEventQuest && !ShouldShowTaskCompleteModalForQuest(quest))
            OnOutroEnded(true, null);
        else
            StartIntroOrOutroCutscene(quest.config!.GetOutroCutscene(), OnOutroEnded);
        return true;
    }

    /// <summary>
    /// Begins the scene that <see cref="IsSceneWaiting"/> announces. Others that wait and the list of quests follow.
    /// </summary>
    public bool TryPlayWaitingScene()
    {
        var quest = FindWaitingScene();
        if (IsLeftAlone(quest) || !TryStartOrFinishQuest(quest, HasNoScene))
            return false;
        (m_IsFromList, m_PlaysOn) = (true, true);
        return true;
    }

    /// <summary>
    /// Called as the player opens the list. Starts or ends a quest without a scene of the story, whose reward then comes
    /// over the list.
    /// </summary>
    public bool TryGoOnBelowList(int eventId)
    {
        ReleaseWaitingReward();
        m_IsListOpening = true;
        var isGoingOn = TryStartOrFinishHighestPriorityQuest(eventId, HasNoScene);
        m_IsListOpening = false;
        return isGoingOn;
    }

    /// <summary>Lets a reward come without Nell, who has not begun to cheer for it.</summary>
    private void ReleaseWaitingReward()
    {
        if (m_CurrentQuest.IsFinishable && EndsWithCheer(m_CurrentQuest) && MapContentQueue.RemoveUpcomingContent(
            queued => queued.content is MapQContent_QuestCutscene scene && scene.QuestId == m_CurrentQuest.id))
            OnPostCutsceneCleanup();
    }

    /// <summary>Returns false for a quest that begins or ends with a scene of the story.</summary>
    public static bool HasNoScene(Quest quest, DateTime now) => !quest.IsOfStory || !AssetInfo.IsValid(
        quest.IsStartable ? quest.config!.GetIntroCutscene() : quest.config!.GetOutroCutscene());

    public void OnPostCutsceneCleanup() =>
        (m_CurrentQuest, CurrentCutscenePath, m_PreloadedCutscene) = (Quest.Invalid, default, null);

    /// <summary>Returns whether the quest goes on without a scene or a reward.</summary>
    private static bool IsUnseen(Quest quest) => quest.IsStartable
        ? !AssetInfo.IsValid(quest.config!.GetIntroCutscene())
        : (quest.IsHidden || quest.config!.rewardId == 0) && !AssetInfo.IsValid(quest.config!.GetOutroCutscene());

    /// <summary>
    /// Returns whether the player has earned a reward beside the story, and nothing else is going on: it comes before the
    /// next click, and not in the middle of something else.
    /// </summary>
    private static bool IsRewardDue(Quest quest) =>
        quest is { IsOfStory: false, IsFinishable: true }
        && MapContentQueue.News is { IsTownFree: true, IsRewarded: false };

    /// <summary>Returns whether the reward could be lost if it had to wait.</summary>
    private static bool IsOverSoon(Quest quest, DateTime now) =>
        quest is { IsLimitedTime: true, IsFinishable: true } && !quest.IsActive(now.AddDays(1));

    private static bool IsOfEvent(Quest quest, DateTime now, int eventId) =>
        quest.IsValid && quest.config!.ltEventId == eventId && quest.IsActive(now);

    private static bool IsStartableOrFinishableQuest(Quest quest, DateTime now, int eventId) =>
        IsOfEvent(quest, now, eventId) && quest is { IsStartableOrFinishable: true, IsActiveQuestInChain: true }
        && !(quest.IsStartable && quest.IsFirstQuestInLTChain);

    private static bool IsStartableOrFinishableHiddenQuest(Quest quest, DateTime now, int eventId) =>
        IsOfEvent(quest, now, eventId)
        && quest is { IsHidden: true, IsStartableOrFinishable: true, IsActiveQuestInChain: true };

    private static bool IsStartableAutoStartQuest(Quest quest, DateTime now, int eventId) =>
        IsOfEvent(quest, now, eventId)
        && quest is { IsStartable: true, config.isAutoStart: true, IsActiveQuestInChain: true };

    private static bool IsFinishableQuest(Quest quest, DateTime now, int eventId) =>
        IsOfEvent(quest, now, eventId) && quest is { IsFinishable: true, IsActiveQuestInChain: true };

    /// <summary>
    /// Returns whether a click on the list of quests may begin with a scene. Who can go on with the story in the list sees
    /// that first.
    /// </summary>
    private static bool ComesSceneFirst() =>
        TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && !QuestUtils.FindQuestToBuild().IsValid && !QuestUtils.FindFinishedBuilding().IsValid;

    /// <summary>
    /// Returns the quest whose scene a click on the list of quests begins with, if necessary after the rewards of the
    /// present one.
    /// </summary>
    private Quest FindWaitingScene() => ComesSceneFirst()
        ? m_QuestManager.GetHighestPriorityMatchingQuest(Now, static (quest, now) =>
            IsStartableOrFinishableQuest(quest, now, eventId: 0) && !HasNoScene(quest, now))
        : Quest.Invalid;

    /// <summary>
    /// Returns whether the next scene only waits for a quest that ends without the player noticing, such as a level won
    /// long ago, but not while rewards are shown.
    /// </summary>
    private bool IsSceneNext() => ComesSceneFirst()
        && m_QuestManager.GetHighestPriorityMatchingQuest(Now, static (quest, now) =>
            IsFinishableQuest(quest, now, eventId: 0) && quest.IsOfStory && IsUnseen(quest)) is { IsValid: true } last
        && QuestUtils.FindNextOfStory(last) is { IsValid: true } next && AssetInfo.IsValid(next.config!.GetIntroCutscene());

    private bool TryFirst(BaseFilter filter, int eventId, Func<Quest, DateTime, bool>? additionalFilter)
    {
        if (m_CurrentQuest.IsValid)
            return false;
        var quest = FindFirst(filter, eventId, additionalFilter);
        return quest.IsValid && TryStartOrFinishQuest(quest, additionalFilter);
    }

    private Quest FindFirst(BaseFilter filter, int eventId, Func<Quest, DateTime, bool>? additionalFilter) =>
        m_QuestManager.GetHighestPriorityMatchingQuest(
            (Now, filter, eventId, additionalFilter, Controller: this, IsResting: eventId == 0 && IsResting),
            static (quest, wanted) =>
            {
                var (now, filter, eventId, additionalFilter, controller, isResting) = wanted;
                return filter(quest, now, eventId)
                    && (!isResting || IsUnseen(quest) || IsOverSoon(quest, now) || IsRewardDue(quest))
                    // In the list, only what the player has completed there goes on with a scene.
                    && (eventId != 0 || !ProgressModal.IsOpen || HasNoScene(quest, now)
                        || quest is { IsHidden: false, IsFinishable: true })
                    && (additionalFilter is null || additionalFilter(quest, now))
                    && !controller.IsLeftAlone(quest);
            });

    private bool IsLeftAlone(Quest quest) =>
        m_LeftAlone.TryGetValue(quest.id, out var until) && Runtime.Clock.RealTime < until
        && !(ProgressModal.IsOpen && m_Missed.Contains(quest.id));

    private void LeaveAlone(Quest quest) => m_LeftAlone[quest.id] = Runtime.Clock.RealTime + SecondsUntilRetry;

    public override void ForgetPlayer()
    {
        m_LeftAlone.Clear();
        m_Missed.Clear();
        m_Unplayable.Clear();
        m_Earned.Clear();
        OnPostCutsceneCleanup();
    }
}
