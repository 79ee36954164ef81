namespace Marrowick.Game;

/// <summary>Queries about quests, shared by controllers and screens.</summary>
public static class QuestUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    public static CurrencyAmount DetermineSpendQuestCurrencyAmount(QuestConfig? questConfig)
    {
        switch (questConfig?.type)
        {
            case null:
                return CurrencyAmount.Invalid;
            case QuestType.SpendXStars or QuestType.SpendXStarsToUnlockVenueYChapterZ:
                var venue = Config.GetVenueById(questConfig.venueId);
                var neighborhood = venue is null ? null : Config.GetNeighborhoodById(venue.neighborhoodId);
                return new CurrencyAmount(neighborhood?.starCurrency, questConfig.vars.x);
            case QuestType.SpendQuantityXofCurrencyY:
                return new CurrencyAmount(Config.GetCurrencyById(questConfig.vars.y), questConfig.vars.x);
            default:
                return ReportUnhandled(questConfig, "spend currency and amount");
        }
    }

    public static CurrencyAmount DetermineEarnQuestCurrencyAmount(QuestConfig? questConfig) =>
        DetermineAmount(questConfig, QuestType.EarnQuantityNOfCurrencyX, "earn currency and amount");

    public static CurrencyAmount DetermineHaveQuestCurrencyAmount(QuestConfig? questConfig) =>
        DetermineAmount(questConfig, QuestType.HaveQuantityNOfCurrencyX, "currency and amount");

    public static bool IsQuestToSpendStars(Quest quest) =>
        quest.IsValid
        && (QuestTypeUtils.IsSpendStarsQuestType(quest.type)
            || quest.type == QuestType.SpendQuantityXofCurrencyY
            && Config.GetCurrencyById(quest.config!.vars.y)?.IsNeighborhoodStarCurrency() == true);

    /// <summary>
    /// Returns the quest of the story that the player can go on with by building something in town with the stars at
    /// hand. Invalid if there is none.
    /// </summary>
    public static Quest FindQuestToBuild() => QuestManager.Instance.GetHighestPriorityMatchingQuest(
        ServerTimeController.Instance.GetServerDateTime(),
        static (quest, now) => quest is { IsValid: true, IsHidden: false, IsLimitedTime: false, IsLTEventQuest: false }
            && quest is { State: QuestState.Started, IsActiveQuestInChain: true, IsOfStory: true }
            && QuestControllers.GetForQuest(quest) is var controller && controller.ShouldShowCTANotification(quest, now)
            && controller.GetCostToComplete(quest)?.Any(static cost => cost.HasNeighborhoodStarCurrency()) == true);

    /// <summary>
    /// Returns a quest whose building is finished, and only has to be looked at. Invalid if there is none.
    /// </summary>
    public static Quest FindFinishedBuilding() => QuestManager.Instance.GetHighestPriorityMatchingQuest(
        static quest => quest is { IsValid: true, IsHidden: false, IsLTEventQuest: false } && IsBuildingFinished(quest));

    /// <summary>
    /// Whether a level of the story was won for which the next scene in town gives the player something to build.
    /// </summary>
    public static bool IsNewBuildingDue() => QuestManager.Instance.GetHighestPriorityMatchingQuest(
        static quest => quest is { type: QuestType.EarnNStarsInVenueXChapterYLevelZ, IsFinishable: true }
            && quest is { IsHidden: false, IsOfStory: true }).IsValid;

    /// <summary>Returns the quest of the story that follows, as if it had started. Invalid if there is none.</summary>
    public static Quest FindNextOfStory(Quest quest) => new(
        Config.Config?.questConfigs.Values.FirstOrDefault(next =>
            new Quest(next, null).IsOfStory && next.prerequisiteQuestIds.Contains(quest.id)),
        quest.status?.In(QuestState.Started));

    /// <summary>Returns what the story builds next, its price in stars, and the level to win before.</summary>
    /// <returns>0 and no price when there is nothing left to build.</returns>
    public static (int GroupId, ItemQuantity[] Price, LevelPath? Level) FindNextBuildingOfStory() =>
        FindNextQuestToBuild(out var level) is { IsValid: true } quest
            ? (GetBuiltGroupId(quest.config!), FindPriceInStars(quest), level)
            : (0, [], null);

    /// <summary>Returns the next quest of the story that costs stars, perhaps after others. Invalid if there is none.</summary>
    public static Quest FindNextQuestToBuild() => FindNextQuestToBuild(out _);

    /// <param name="level">The level to win before, or null.</param>
    public static Quest FindNextQuestToBuild(out LevelPath? level)
    {
        level = null;
        var quest = QuestManager.Instance.Quests
            .Where(static quest => quest is { IsValid: true, IsHidden: false, IsOfStory: true, IsLTEventQuest: false }
                && quest.State != QuestState.Complete)
            .FirstOrDefault(Quest.Invalid);
        while (quest.IsValid && FindPriceInStars(quest).Length == 0)
        {
            if (quest is { type: QuestType.EarnNStarsInVenueXChapterYLevelZ, IsFinishable: false })
                level = QuestController_PlaySpecificLevel.GoalOf(quest);
            quest = FindNextOfStory(quest);
        }
        return quest;
    }

    /// <summary>
    /// Returns whether what the story builds next can be opened at its place. A party has none, so that the list of quests
    /// shows its price, as it does while stars are missing.
    /// </summary>
    public static bool CanOpenNextBuilding() =>
        FindNextQuestToBuild() is { IsValid: true, type: not QuestType.SpendXStarsToUnlockVenueYChapterZ } next
        && PlayerDataUtils.CanAffordCost(FindPriceInStars(next));

    private static ItemQuantity[] FindPriceInStars(Quest quest) =>
    [
        .. (QuestControllers.GetForQuest(quest).GetCostToComplete(quest) ?? [])
            .Where(static line => line.quantity > 0 && line.HasNeighborhoodStarCurrency()),
    ];

    /// <summary>Returns the building that the payment is for, or null.</summary>
    public static MapItemGroup? GetAssociatedMapItemGroupForSpendQuest(Quest quest) => quest.type switch
    {
        QuestType.SpendQuantityXofCurrencyY or QuestType.SpendXStars =>
            MapManager.GetMapItemGroupFromId(GetBuiltGroupId(quest.config!)),
        _ => null,
    };

    /// <summary>Returns the id of the building that the quest is about; 0 if there is none.</summary>
    public static int GetBuiltGroupId(QuestConfig quest) => quest.type switch
    {
        QuestType.SpendQuantityXofCurrencyY => quest.vars.z,
        QuestType.SpendXStars => quest.vars.y,
        QuestType.OwnMapItemYInGroupX => quest.vars.x,
        _ => 0,
    };

    /// <summary>Returns the building, or the look for it, that the quest requires.</summary>
    public static MapItemOrGroup GetGoalMapItemOrGroup(Quest quest)
    {
        if (quest.type == QuestType.OwnNItemsFromMapItemSetX)
            return new MapItemOrGroup(GetDeepLinkMapItemForOwnNItemsFromMapItemSetXQuest(quest));
        if (quest.type != QuestType.OwnMapItemYInGroupX)
            return default;
        var goal = quest.config!.vars;
        return goal.y == 0
            ? new MapItemOrGroup(MapManager.GetMapItemGroupFromId(goal.x))
            : new MapItemOrGroup(MapManager.GetMapItemFromId(goal.x, goal.y));
    }

    /// <summary>Returns an open quest that asks for the look, or for any of its set.</summary>
    public static Quest FindQuestForLook(MapItem item) => QuestManager.Instance.Quests.FirstOrDefault(quest =>
        quest is { IsValid: true, IsHidden: false, State: QuestState.Started }
        && (quest.type == QuestType.OwnNItemsFromMapItemSetX
            ? Config.GetMapItemSetById(quest.config!.vars.x)?.itemIds.Contains(item.id) == true
            : GetGoalMapItemOrGroup(quest).item?.id == item.id));

    /// <summary>Returns the most easily available look of the set.</summary>
    public static MapItem? GetDeepLinkMapItemForOwnNItemsFromMapItemSetXQuest(Quest quest)
    {
        if (quest.config is not { } config)
            return null;
        var set = config.vars.x;
        return GetFirstMapItemFromSet(set, mustBeOwned: false, mustBeInBuildingMapGroup: false, mustBeAffordable: true)
            ?? GetFirstMapItemFromSet(set, mustBeOwned: false, mustBeInBuildingMapGroup: false)
            ?? GetFirstMapItemFromSet(set, mustBeInBuildingMapGroup: true, mustBeSelected: true)
            ?? GetFirstMapItemFromSet(set);
    }

    /// <summary>Null parameters are ignored.</summary>
    public static MapItem? GetFirstMapItemFromSet(
        int mapItemSetId, bool? mustBeOwned = null, bool? mustBeInBuildingMapGroup = null, bool? mustBeSelected = null,
        bool? mustBeAffordable = null)
    {
        foreach (var id in Config.GetMapItemSetById(mapItemSetId)?.itemIds ?? [])
        {
            if (MapManager.GetMapItemFromId(id) is { mapItemGroup: { } group } item
                && (mustBeOwned is null || mustBeOwned == MapManager.IsGroupStateOwned(group.id, id))
                && (mustBeInBuildingMapGroup is null || mustBeInBuildingMapGroup == MapManager.IsGroupBuilding(group.id))
                && (mustBeSelected is null || mustBeSelected == (MapManager.GetCurrentStateIdForGroup(group.id) == id))
                && (mustBeAffordable is null || mustBeAffordable
                    == PlayerDataUtils.CanAffordCost(MapManager.GetCurrentCostOfMapItem(group.id, id))))
                return item;
        }
        return null;
    }

    public static LTEvent? GetParentLTEvent(Quest quest) => quest.config?.GetLTEvent();

    public static LTEventInstance? GetParentLTEventInstance(Quest quest) => GetLTEventInstanceForQuest(quest);

    public static LTEventInstance? GetLTEventInstanceForQuest(Quest quest) =>
        GetParentLTEvent(quest)?.GetCurrentInstance();

    /// <summary>
    /// Number of quests that the player can start, complete, go on with in the story or build with spare stars. Other
    /// purchases and clips are possible on most days, so the number would hardly ever disappear.
    /// </summary>
    public static int DetermineQuestNotificationCount(Func<Quest, bool>? questFilter = null)
    {
        if (TutorialUtils.IsFUETutorialActive())
            return 0;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var count = 0;
        foreach (var quest in QuestManager.Instance.Quests)
            count += ShouldShowNotification(quest, now, questFilter) ? 1 : 0;
        return count;
    }

    public static bool ShouldShowNotification(Quest quest, DateTime now, Func<Quest, bool>? questFilter = null) =>
        quest.IsActive(now)
        && quest.IsActiveQuestInChain
        && (questFilter is null || questFilter(quest))
        && (quest.IsStartableOrFinishable && !quest.IsCountedBeforeStart
            || quest.State == QuestState.Started
            && (IsBuildingFinished(quest)
                || QuestControllers.GetForQuest(quest).ShouldShowCTANotification(quest, now)
                && (quest.IsOfStory || quest.IsLTEventQuest || CostsSpareStars(quest))));

    /// <summary>Returns whether the story's next building stays affordable after paying for the quest with stars.</summary>
    private static bool CostsSpareStars(Quest quest) =>
        FindPriceInStars(quest) is { Length: > 0 } price
        && PlayerDataUtils.CanAffordCost([.. price, .. FindNextBuildingOfStory().Price]);

    private static bool IsBuildingFinished(Quest quest) =>
        quest is { State: QuestState.Started, type: QuestType.OwnMapItemYInGroupX }
        && quest.config!.vars.x is var group && MapManager.IsGroupBuilding(group)
        && MapManager.GetGroupBuildTimeLeftInMS(group) < 1;

    /// <summary>Returns 1 while a daily goal reward can be collected.</summary>
    public static int DetermineDailyGoalsNotificationCount() =>
        !TutorialUtils.IsFUETutorialActive()
        && DailyGoalsManager.IsFeatureAvailableForGoalSetType(DailyGoalSet.Type.Standard)
        && DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard) is { } set && set.HasUnclaimedRewards()
            ? 1
            : 0;

    private static CurrencyAmount DetermineAmount(QuestConfig? config, QuestType type, string what)
    {
        if (config is null)
            return CurrencyAmount.Invalid;
        return config.type == type
            ? new CurrencyAmount(Config.GetCurrencyById(config.vars.x), config.vars.n)
            : ReportUnhandled(config, what);
    }

    private static CurrencyAmount ReportUnhandled(QuestConfig config, string what)
    {
        DebugUtils.LogError(
            $"Unable to determine {what} for quest of type '{config.type}' with id '{config.id}'! Are we missing code to "
            + "handle this particular quest type? Is the controller being used for a quest type it does not support?");
        return CurrencyAmount.Invalid;
    }
}
