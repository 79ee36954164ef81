namespace Marrowick.Game;

/// <remarks>Steps after a cutscene.</remarks>
public sealed partial class QuestIntroOutroController
{
    /// <summary>Name of the scene in which Nell only cheers.</summary>
    internal const string Cheer = "cheer";

    /// <summary>Quests named in one window of rewards.</summary>
    private const int MostInWindow = 3;

    /// <summary>Completed quests whose rewards the player has yet to see.</summary>
    private readonly List<Earned> m_Earned = [];

    /// <summary>
    /// After one scene, the next waits for a click or for the next shift. Only who wants to build is led on to the place.
    /// </summary>
    private static void RestAfterScene()
    {
        if (!LevelOutroController.Instance.WillBuild)
            MapContentQueue.News.RefuseStory();
    }

    /// <summary>After the reward of a quest beside the story, others wait for the next return to town.</summary>
    private static void RestAfterReward(Quest quest)
    {
        if (quest is { IsOfStory: false, IsLTEventQuest: false })
        {
            MapContentQueue.News.RefuseStory();
            MapContentQueue.News.RefuseRewards();
        }
        else
        {
            RestAfterScene();
        }
    }

    private void OnIntroEnded(bool success, string? error)
    {
        if (!success)
        {
            HandlePostCutscene(false, allowAutoStartQuest: false, allowAutoPopProgressModal: false);
            return;
        }
        m_QuestManager.StartQuest(
            m_CurrentQuest.id, hasStarted => HandlePostCutscene(hasStarted, hasStarted, hasStarted));
    }

    private void OnOutroEnded(bool success, string? error)
    {
        if (!success)
        {
            if (MapContentQueue.InstanceExists && !m_Missed.Contains(m_CurrentQuest.id))
                m_Unplayable.Add(m_CurrentQuest.id);
            HandlePostCutscene(false, allowAutoStartQuest: false, allowAutoPopProgressModal: false);
            return;
        }
        var quest = m_CurrentQuest;
        m_QuestManager.FinishQuest(quest.id, (isFinished, definitions, items) =>
        {
            // Nothing is celebrated when the server has refused the request.
            if (isFinished)
                ShowRewards(quest, definitions, FilterUndisplayableRewards(items));
            else if (m_Earned.Count > 0)
                ShowEarned(quest, isLeftAlone: true);
            else
                HandlePostCutscene(false, allowAutoStartQuest: false, allowAutoPopProgressModal: false);
        });
    }

    private void ShowRewards(Quest quest, RewardForClient[] definitions, ItemQuantity[] items)
    {
        var hasWindow = ShouldShowTaskCompleteModalForQuest(quest);
        if ((hasWindow || items.Length > 0) && !m_IsFromList)
            RestAfterReward(quest);
        if (hasWindow)
            ShowTaskComplete(quest, definitions, items);
        else if (items.Length == 0 && m_Earned.Count == 0)
            HandlePostCutscene(true, allowAutoStartQuest: true, allowAutoPopProgressModal: true);
        else
            AddRewards(new Earned(quest, definitions, items));
    }

    /// <summary>
    /// Also completes quests that are due and would only repeat the scene just seen, so that one window shows all
    /// rewards.
    /// </summary>
    private void AddRewards(Earned earned)
    {
        m_Earned.Add(earned);
        var (last, filter) = (earned.Quest, m_FollowOnQuestsAdditionalFilter);
        var next = m_Earned.Count < MostInWindow
            ? FindFirst(
                IsFinishableQuest, last.config!.ltEventId,
                (quest, now) => (!quest.IsOfStory || filter?.Invoke(quest, now) != false) && EndsLike(quest, last))
            : Quest.Invalid;
        if (next.IsValid)
        {
            m_CurrentQuest = next;
            OnOutroEnded(true, null);
        }
        else
        {
            ShowEarned(last);
        }
    }

    /// <summary>Returns whether Nell only cheers at the end, as for most side quests.</summary>
    private static bool EndsWithCheer(Quest quest) => quest.config!.GetOutroCutscene()?.Path.name == Cheer;

    /// <summary>Returns whether nothing new would be seen.</summary>
    private static bool EndsLike(Quest quest, Quest last)
    {
        var scene = quest.config!.GetOutroCutscene();
        return quest.id != last.id && !ShouldShowTaskCompleteModalForQuest(quest)
            && (scene?.Path == last.config!.GetOutroCutscene()?.Path || EndsWithCheer(quest));
    }

    /// <param name="last">Quest from which the game goes on.</param>
    /// <param name="isLeftAlone">Whether the server has refused to complete that one.</param>
    private void ShowEarned(Quest last, bool isLeftAlone = false)
    {
        if (isLeftAlone)
            LeaveAlone(last);
        Earned[] all = [.. m_Earned];
        m_Earned.Clear();
        ShowBuilding(all, () => OpenRewards(all));
    }

    /// <summary>
    /// Moves the camera after a scene of the story, so that the card with the rewards does not cover what the player has
    /// built.
    /// </summary>
    private static void ShowBuilding(Earned[] all, Action onShown)
    {
        var group = Array.ConvertAll(all, static earned => QuestUtils.GetBuiltGroupId(earned.Quest.config!))
            .FirstOrDefault(static id => id > 0);
        if (group == 0 || !SceneManager.Instance.StoryInProgress || !MapSceneManager.IsTownOnTop)
        {
            onShown();
            return;
        }
        MapCameraManager.Instance.CameraPanZoomTo(group, onHalfway: null, _ =>
        {
            if (MapSceneManager.Instance.mapInput is var input && input != null)
                MapCameraManager.ReturnWhenQuiet(input.FirstViewPlace, input.FirstViewSize);
            onShown();
        });
    }

    private void OpenRewards(Earned[] all)
    {
        RewardForClient[] definitions = [.. all.SelectMany(static earned => earned.Definitions)];
        ItemQuantity[] defined = [.. definitions.SelectMany(static definition => definition.GetItemQuantities())];
        // The town's buttons and counters come back with the rewards.
        if (!m_IsFromList)
            SceneManager.Instance.StoryInProgress = false;
        var areAdded = RewardsModal.Consolidate(defined).Count < defined.Length;
        SceneUtils.DisplayPigOrRewardsModal(
            definitions,
            [.. all.SelectMany(static earned => earned.Items)],
            // The quests of the story come first, and lead to the list.
            () => GoOnAfterRewards(all[0].Quest),
            reason: string.Join('\n', all.Select(earned =>
                DescribeRewards(earned.Quest, earned.Definitions, areAdded))));
    }

    /// <summary>Names the quest, and what else is rewarded, such as the progress in its chapter.</summary>
    /// <param name="areAdded">Whether the window only shows sums, so that each line needs its amount.</param>
    private static string DescribeRewards(Quest quest, RewardForClient[] definitions, bool areAdded)
    {
        var texts = StringManager.Instance;
        var done = texts.GetString("QuestRewards:Reason", [quest.GetLocalizedName()]);
        return definitions.Length == 0
            ? done
            : string.Join('\n', definitions.Select(definition =>
                (definition.locIdName == "" ? done : texts.GetString(definition.locIdName)) + (areAdded
                    ? "  " + IconUtils.FormatItemQuantitiesWithInlineIconTag(definition.GetItemQuantities(), " ")
                    : "")));
    }

    /// <summary>
    /// Returns whether the list of quests comes next. It does after those of the story, and if the player was there.
    /// </summary>
    private bool LeadsToList(Quest quest) =>
        m_IsFromList || IsOfTown(quest) && m_MayLeadToList;

    private static bool IsOfTown(Quest quest) => quest is { IsOfStory: true, IsLTEventQuest: false };

    private bool TryGoOn(int eventId, Func<Quest, DateTime, bool>? filter)
    {
        var (isFromList, mayLeadToList, playsOn) = (m_IsFromList, m_MayLeadToList, m_PlaysOn);
        if (playsOn && eventId == 0 && TryPlayWaitingScene())
            return true;
        if (!TryStartOrFinishHighestPriorityQuest(eventId, filter))
            return false;
        m_IsFromList |= isFromList;
        m_MayLeadToList |= mayLeadToList;
        m_PlaysOn = playsOn;
        return true;
    }

    /// <summary>Continues with the next quest, or returns to the list with the quest just completed.</summary>
    private void GoOnAfterRewards(Quest quest)
    {
        var (filter, leadsToList, isFromList) = (m_FollowOnQuestsAdditionalFilter, LeadsToList(quest), m_IsFromList);
        HandlePostCutscene(true, allowAutoStartQuest: false, allowAutoPopProgressModal: false);
        var instance = QuestUtils.GetLTEventInstanceForQuest(quest);
        if (quest.IsLTEventQuest && instance is null)
            return;
        if (!TryGoOn(instance?.eventId ?? 0, filter)
            && leadsToList && (isFromList || !RewardsModal.IsLeftByClickBelow)
            && !LevelOutroController.Instance.WillPlayNextLevel)
            ShowNext(quest, () => ProgressModal.ShowForQuest(quest));
    }

    /// <summary>
    /// Shows the list of quests if the player has come from there, or can go on with the story in it: otherwise there is
    /// time for the town. If another scene follows, the button of the list offers that.
    /// </summary>
    private void ShowNext(Quest last, Action showList)
    {
        // What the player has begun beside the story stands in the list.
        if (!IsOfTown(last) || !(StartsQuests && IsSceneWaiting)
            && (m_IsFromList || TutorialManager.Instance.InTutorialMode || QuestUtils.FindQuestToBuild().IsValid))
            showList();
    }

    private void ShowTaskComplete(Quest quest, RewardForClient[] definitions, ItemQuantity[] items)
    {
        var window = ProgressModal.CurrentInstance;
        if (window == null || !window.IsShowing)
        {
            Show();
        }
        else if (!window.BeginFadeOutTransition(popOnComplete: true, Show))
        {
            SceneManager.Instance.PopScene(
                window.SceneObject.Scene, allowWhenTransitioning: true, _ => Show(), () =>
                {
                    DebugUtils.LogError("Failed to pop the progress modal while completing a quest!");
                    Show();
                });
        }

        void Show() => TaskCompleteModal.Show(
            quest, definitions, items,
            () => HandlePostCutscene(true, allowAutoStartQuest: true, allowAutoPopProgressModal: true));
    }

    private void HandlePostCutscene(bool successful, bool allowAutoStartQuest, bool allowAutoPopProgressModal)
    {
        var quest = m_CurrentQuest;
        OnPostCutsceneCleanup();
        // A cutscene that was interrupted may have left the town in another state.
        MapManager.Instance.RefreshMapGroupStatesFromPlayerData();
        if (successful)
            GoOn(quest, allowAutoStartQuest, allowAutoPopProgressModal);
        // A player who has left town before the scene could begin sees it at the next visit.
        else if (MapContentQueue.InstanceExists)
            LeaveAlone(quest);
        if (!successful || !m_CurrentQuest.IsValid)
            SceneManager.Instance.StoryInProgress = false;
        MusicManager.Instance.PlayStateOfCurrentMusic(MusicManager.MusicState.MapBongosOFF);
        AudioBankUtils.Instance.UnloadBank(CutsceneBank);
    }

    private void GoOn(Quest quest, bool allowAutoStartQuest, bool allowAutoPopProgressModal)
    {
        var isTutorialPending =
            TutorialManager.Instance.GetIsTherePendingTutorialForTriggerType(TutorialTriggerType.Quest)
            || TutorialManager.Instance.IsInfiniteModeTutorialAvailable;
        var instance = QuestUtils.GetLTEventInstanceForQuest(quest);
        var isEventMissing = quest.IsLTEventQuest && instance is null;
        if (!isTutorialPending && !isEventMissing && allowAutoStartQuest
            && TryGoOn(
                quest.config?.ltEventId ?? 0,
                // What begins beside the story, such as the picnic, leads to no scene of it.
                quest.IsOfStory || quest.IsLTEventQuest
                    ? m_FollowOnQuestsAdditionalFilter
                    : static (next, _) => IsUnseen(next)))
            return;
        if (isTutorialPending || !allowAutoPopProgressModal || quest.IsHidden && !m_IsFromList
            || !LeadsToList(quest) && (IsOfTown(quest) || !MapContentQueue.News.IncludesStory)
            || LevelOutroController.Instance.WillPlayNextLevel
            || MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.AutoShowProgressModal)
            || MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.LTQuestIntroModal))
            return;
        MapContentQueue.TryEnqueue(
            new MapQContent_GenericAction(
                ContentType.AutoShowProgressModal,
                () => ShowNext(quest, () => ProgressModal.Show(ProgressModal.GetTabToOpenForQuest(quest), instance)),
                onSkip: null),
            addToFront: true);
    }

    private sealed record Earned(Quest Quest, RewardForClient[] Definitions, ItemQuantity[] Items);
}
