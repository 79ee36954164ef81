using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Opens buildings in town, and the quests that require them.</remarks>
public static partial class DailyGoalDeepLinkHelper
{
    public static void DoChangeMapItemDeepLink()
    {
        if (DeepLinkToRandomQuestInList(FindQuests(static quest =>
                quest.type == QuestType.OwnMapItemYInGroupX && !MapManager.IsGroupBuilding(quest.config!.vars.x))))
            return;
        var places = PlayerDataController.Instance.Player?.MapItemGroupStates.Keys
            .Select(MapManager.GetMapItemGroupFromId)
            .OfType<MapItemGroup>()
            .Where(static group => group.HasPlayerSelectableMapItems()
                && !MapManager.IsGroupInDefaultState(group.id)
                && !MapManager.IsGroupBuilding(group.id)
                && group.mapItems.Values.Any(item => item.id >= 1 && !MapManager.IsGroupStateOwned(group.id, item.id)));
        if (DeepLinkToRandomMapItemGroupInList([.. places ?? []]))
            return;
        if (!DeepLinkToRandomQuestInList(FindQuests(static quest => quest.type == QuestType.SpendXStars)))
            GotoMap();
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

    /// <summary>Opens a look that the player can buy for stars now, or else what the daily goal leads to.</summary>
    public static void GoToLookForStars()
    {
        var place = PlayerDataController.Instance.Player?.MapItemGroupStates.Keys
            .Select(MapManager.GetMapItemGroupFromId)
            .OfType<MapItemGroup>()
            .Where(static group => !MapManager.IsGroupBuilding(group.id) && group.mapItems.Values.Any(item =>
                item.IsUnlocked()
                && !MapManager.IsGroupStateOwned(group.id, item.id)
                && MapManager.GetCurrentCostOfMapItem(group.id, item.id) is var cost
                && CostsStars(cost) && PlayerDataUtils.CanAffordCost([.. cost])))
            .MinBy(static group => MapManager.IsTownHallGroup(group.id));
        if (place is null || FindQuests(QuestUtils.IsQuestToSpendStars).Length > 0)
            DoSpendStarsDeepLink();
        else if (MapManager.IsTownHallGroup(place.id))
            SceneUtils.DisplayTownHall(1, -1, place);
        else
            DeepLinkToRandomMapItemGroupInList([place]);
    }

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
        const MapQueuePauseSource source = MapQueuePauseSource.DailyGoalDeepLinkToRandomMapItemGroupInList;
        if (groups is not { Count: > 0 })
            return false;
        var group = groups[RandomUtils.GlobalRNG.Range(0, groups.Count)];
        DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
                return;
            PauseQueue(source);
            MapSceneManager.Instance.BeginMapGroupSelection(
                group.id, 0, 0, refreshQuestsOnSuccess: true, GroupTransition.TransitionSpeed.Full,
                _ => UnpauseQueue(source));
        });
        return true;
    }

    private static Quest[] FindQuests(Func<Quest, bool> isWanted) =>
    [
        .. QuestManager.Instance.Quests.Where(quest =>
            quest.IsValid && quest.State != QuestState.ReadyToFinish && isWanted(quest)),
    ];

    private static bool CostsStars(IEnumerable<ItemQuantity> cost) =>
        cost.Any(static line => line.quantity > 0 && line.HasNeighborhoodStarCurrency());
}
