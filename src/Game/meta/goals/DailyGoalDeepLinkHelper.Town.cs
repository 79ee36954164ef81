using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Opens buildings in town, and the quests that require them.</remarks>
public static partial class DailyGoalDeepLinkHelper
{
    /// <summary>Opens a place for which the player can buy a look now, or else a shift that earns the money.</summary>
    public static void DoChangeMapItemDeepLink()
    {
        if (FindNewLook() is { } open)
            open();
        else
            GotoBestLevelToEarnStarsIn();
    }

    public static void DoSpendStarsDeepLink()
    {
        if (DeepLinkToRandomQuestInList(FindQuests(static quest =>
                QuestUtils.IsQuestToSpendStars(quest)
                || quest.type == QuestType.OwnMapItemYInGroupX
                && CostsStars(MapManager.GetCurrentCostOfMapItem(quest.config!.vars.x, -1)))))
            return;
        var places = Runtime.Scenes.FindAll<ExtraMapChange>()
            .Where(static place => place.LastVisible && DoesMapItemGroupHaveMapItemsPurchasableForStars(place.MapItemGroup))
            .Select(static place => place.MapItemGroup!);
        if (!DeepLinkToRandomMapItemGroupInList([.. places]))
            GotoMap();
    }

    /// <summary>Whether a quest has something built for stars now. Otherwise they only buy further looks.</summary>
    internal static bool HasQuestForStars => QuestUtils.FindQuestToBuild().IsValid || FindQuestsForStars().Length > 0;

    /// <summary>Whether stars can buy anything else in town, now or later.</summary>
    internal static bool IsLookLeftForStars =>
        PlayersGroupIds.Select(MapManager.GetMapItemGroupFromId).Any(DoesMapItemGroupHaveMapItemsPurchasableForStars);

    private static IEnumerable<int> PlayersGroupIds =>
        PlayerDataController.Instance.Player?.MapItemGroupStates.Keys ?? Enumerable.Empty<int>();

    /// <summary>
    /// Returns an action that opens something in town that the player can buy for stars now, or null when there is
    /// nothing. What the story builds comes first, after a finished building that the story goes on from.
    /// </summary>
    public static Action? FindPurchaseForStars()
    {
        if (QuestUtils.FindQuestToBuild() is { IsValid: true } wanted)
            return () => DeepLinkToRandomQuestInList([wanted]);
        var quests = FindQuestsForStars();
        return quests.Length > 0 ? () => DeepLinkToRandomQuestInList(quests) : FindLookForStars();
    }

    /// <summary>
    /// Returns an action that opens the choice of looks at one that the player can buy now, or null. What a quest asks
    /// for comes first, and pearls are only spent if nothing else is left.
    /// </summary>
    private static Action? FindNewLook()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var quests = FindQuests(quest =>
            quest.type == QuestType.OwnMapItemYInGroupX
            && !MapManager.IsGroupBuilding(quest.config!.vars.x)
            && QuestControllers.GetForQuest(quest) is var controller
            && controller.GetCostToComplete(quest) is not null
            && controller.ShouldShowCTANotification(quest, now));
        if (quests.Length > 0)
            return () => DeepLinkToRandomQuestInList(quests);
        var looks = PlayersGroupIds
            .Select(MapManager.GetMapItemGroupFromId)
            .OfType<MapItemGroup>()
            .Where(static group => !MapManager.IsTownHallGroup(group.id)
                && !MapManager.IsGroupInDefaultState(group.id)
                && !MapManager.IsGroupBuilding(group.id))
            .SelectMany(static group => group.mapItems.Values)
            .Where(static item => item.id >= 1 && item.IsUnlocked() && !item.IsOwned(true) && PlayerDataUtils.CanAffordCost(CostOf(item)))
            .GroupBy(static item => CostOf(item).Any(static line =>
                line.GetCurrency()?.id == (int)StaticConfig.CurrencyType.kGold))
            .MinBy(static looks => looks.Key)?
            .ToArray();
        if (looks is null)
            return null;
        var look = looks[RandomUtils.GlobalRNG.Range(0, looks.Length)];
        return () => OpenSelection(look.mapItemGroup!, look.id);

        static ItemQuantity[] CostOf(MapItem item) => [.. MapManager.GetCurrentCostOfMapItem(item.mapItemGroup!.id, item.id)];
    }

    /// <summary>
    /// Returns an action that opens the catalogue at a look which the player can buy for stars now, or null. What the
    /// story builds next stays affordable.
    /// </summary>
    private static Action? FindLookForStars()
    {
        var next = QuestUtils.FindNextBuildingOfStory();
        // The story's next building comes first, even if its scene is still waiting.
        var look = QuestManager.Instance.Quests
            .Where(static quest => quest is { IsValid: true, IsOfStory: true })
            .Select(static quest => QuestUtils.GetBuiltGroupId(quest.config!))
            .Concat(PlayersGroupIds)
            .Select(MapManager.GetMapItemGroupFromId)
            .OfType<MapItemGroup>()
            .Where(static group => !MapManager.IsGroupBuilding(group.id))
            .SelectMany(static group => group.mapItems.Values)
            .Where(item => IsForSpareStars(item, next))
            .MinBy(static item => RankOf(item.mapItemGroup!));
        if (look is null)
            return null;
        if (QuestUtils.FindFinishedBuilding() is { IsValid: true } finished)
            return () => DeepLinkToRandomQuestInList([finished]);
        // Which look to take is up to the player.
        if (MapManager.IsTownHallGroup(look.mapItemGroup!.id))
            return () => DeepLinkHelper.NavigateToTownHallAndRemovePopups(
                TownHallModal.CustomizeTab, -1, look.mapItemGroup);
        // A single place would look like all there is to buy.
        return () => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                MapCatalogModal.Show(null, look);
        });
    }

    /// <summary>Returns whether the player can buy the look now for stars that the story does not need next.</summary>
    /// <param name="next">What the story builds next.</param>
    internal static bool IsForSpareStars(MapItem item, (int GroupId, ItemQuantity[] Price, LevelPath? Level) next) =>
        item.IsUnlocked()
        && !MapManager.IsGroupStateOwned(item.mapItemGroup!.id, item.id)
        && MapManager.GetCurrentCostOfMapItem(item.mapItemGroup.id, item.id) is var cost
        && CostsStars(cost)
        && PlayerDataUtils.CanAffordCost(item.mapItemGroup.id == next.GroupId ? [.. cost] : [.. cost, .. next.Price]);

    /// <summary>
    /// Returns an action that opens a look which the player can buy for stars while no quest asks for them, or null.
    /// </summary>
    public static Action? FindPurchaseBesidesQuests() =>
        FindQuestsForStars().Length > 0 ? null : FindLookForStars();

    public static bool DoesMapItemGroupHaveMapItemsPurchasableForStars(MapItemGroup? group) =>
        group is not null
        && group.HasPlayerSelectableMapItems()
        && !MapManager.IsGroupBuilding(group.id)
        && group.mapItems.Values.Any(item =>
            item.id >= 1
            && !MapManager.IsGroupStateOwned(group.id, item.id)
            && CostsStars(MapManager.GetCurrentCostOfMapItem(group.id, item.id)));

    /// <returns>False when the list is empty.</returns>
    public static bool DeepLinkToRandomQuestInList(IReadOnlyList<Quest> quests)
    {
        if (quests.Count == 0)
            return false;
        var quest = quests[RandomUtils.GlobalRNG.Range(0, quests.Count)];
        var controller = QuestUtils.IsQuestToSpendStars(quest)
            ? new QuestController_Spend(forceSpendStarsModal: true)
            : QuestControllers.GetForQuest(quest);
        controller.PerformDeepLink(quest);
        return true;
    }

    /// <summary>Opens the choice of looks for a random building.</summary>
    /// <returns>False when the list is empty.</returns>
    public static bool DeepLinkToRandomMapItemGroupInList(IReadOnlyList<MapItemGroup>? groups)
    {
        if (groups is not { Count: > 0 })
            return false;
        OpenSelection(groups[RandomUtils.GlobalRNG.Range(0, groups.Count)], startItemId: 0);
        return true;
    }

    /// <param name="startItemId">Look to show first; 0 for the current one.</param>
    private static void OpenSelection(MapItemGroup group, int startItemId)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.DailyGoalDeepLinkToRandomMapItemGroupInList;
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
                return;
            PauseQueue(source);
            MapSceneManager.Instance.BeginMapGroupSelection(
                group.id, startItemId, 0, refreshQuestsOnSuccess: true, GroupTransition.TransitionSpeed.Full,
                _ => UnpauseQueue(source));
        });
    }

    /// <summary>Ranks the town hall last, and its parts by the number of looks that the player has for them.</summary>
    private static int RankOf(MapItemGroup group) => MapManager.IsTownHallGroup(group.id)
        ? 1 + group.mapItems.Values.Count(item => MapManager.IsGroupStateOwned(group.id, item.id))
        : 0;

    private static Quest[] FindQuestsForStars()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return FindQuests(quest =>
            !quest.ShouldOverrideUnlockChapterQuestBecauseNotAllLevelsComplete
            && QuestControllers.GetForQuest(quest) is var controller
            && controller.ShouldShowCTANotification(quest, now)
            && CostsStars(controller.GetCostToComplete(quest) ?? []));
    }

    private static Quest[] FindQuests(Func<Quest, bool> isWanted) =>
    [
        .. QuestManager.Instance.Quests.Where(quest =>
            quest.IsValid && quest.State != QuestState.ReadyToFinish && isWanted(quest)),
    ];

    private static bool CostsStars(IEnumerable<ItemQuantity> cost) =>
        cost.Any(static line => line.quantity > 0 && line.HasNeighborhoodStarCurrency());
}
