/*
 * Works out what the action button of a building quest does next and what it costs. Nothing is
 * stored: DetermineDeepLinkFunction derives the current step from ownership, the player's balance
 * and the construction timer, and the button's visibility, text and cost switch on that step, so
 * they agree. Prices come from two helpers, one for buying and one for speeding up, and both use
 * null for nothing to pay. The goal is resolved from the quest on demand and may be undefined, in
 * which case the step is None.
 */
namespace Marrowick.Game;

/// <summary>
/// Controller for quests to build in town. The button does the next step: choosing a look, speeding up the
/// construction, showing the result, or earning the missing currency.
/// </summary>
public sealed partial class QuestController_OwnMapItem : AQuestController
{
    private enum DeepLinkFunction
    {
        None = 0,
        BuildMapItemGroup = 1,
        AccelerateMapItemGroupBuild = 2,
        AcknowledgeMapItemGroupBuild = 3,
        GotoLevelInVenue = 4,
    }

    public override bool HasDeepLink(Quest quest) =>
        DetermineDeepLinkFunction(quest, GoalOf(quest)) != DeepLinkFunction.None;

    public override string GetDeepLinkText(Quest quest)
    {
        var goal = GoalOf(quest);
        // The tuple pairs the last part of the string key with the amounts printed in it. None
        // gives an empty id, which returns before a string is looked up.
        var (id, cost) = DetermineDeepLinkFunction(quest, goal) switch
        {
            DeepLinkFunction.BuildMapItemGroup => ("Build", DetermineBuyCostForGoalMapItemOrGroup(quest, goal)),
            DeepLinkFunction.AccelerateMapItemGroupBuild => ("Accelerate", AccelerateCostOf(goal)),
            DeepLinkFunction.AcknowledgeMapItemGroupBuild => ("Acknowledge", AccelerateCostOf(goal)),
            DeepLinkFunction.GotoLevelInVenue =>
                ("InsufficientStars", DetermineBuyCostForGoalMapItemOrGroup(quest, goal)),
            _ => ("", null),
        };
        if (id == "")
            return "";
        // For this type the buy cost is null, so an unowned goal gives Build whatever the balance,
        // and the price of the goal item is fetched here to show what each one costs.
        if (id == "Build" && quest.type == QuestType.OwnNItemsFromMapItemSetX)
            (id, cost) = ("BuildEach", [.. MapManager.GetCurrentCostOfMapItem(goal.GroupId, goal.ItemId)]);
        // The price depends on the look that the player chooses.
        else if (id == "Build" && cost is not { Length: > 0 })
            id = "Choose";
        var price = IconUtils.FormatItemQuantitiesWithInlineIconTag(cost, " ").TrimEnd();
        return DoDeepLinkTextManualOverrides(
            quest, StringManager.Instance.GetString($"QuestModal:Slot:MapItemActionButton:{id}", [price]));
    }

    /// <summary>Time left until the construction is finished.</summary>
    public override string GetTimeLeftText(Quest quest, DateTime now)
    {
        // Milliseconds become seconds rounded up, so 1500 gives 2 and the last 300 still show as 1
        // instead of 0. An undefined goal gives 0 and falls back to the base text, as does a
        // finished construction.
        var left = GetGoalMapGroupBuildTimeLeftMS(GoalOf(quest));
        return left < 1
            ? base.GetTimeLeftText(quest, now)
            : TimeFormatUtils.TextFormatTimeToTwoUnits((int)Math.Ceiling(left / 1000.0));
    }

    public override bool ShouldShowCTANotification(Quest quest, DateTime now) =>
        IsQuestStartedAndActive(quest, now)
        && DetermineBuyCostForGoalMapItemOrGroup(quest, GoalOf(quest)) is { } cost
        && PlayerDataUtils.CanAffordCost(cost);

    public override bool RequiresUpdateFromServer(Quest quest) => false;

    /// <summary>
    /// Stays null for OwnNItemsFromMapItemSetX in the Build step, although the button text shows a
    /// price per item.
    /// </summary>
    public override ItemQuantity[]? GetCostToComplete(Quest quest)
    {
        var goal = GoalOf(quest);
        return DetermineDeepLinkFunction(quest, goal) switch
        {
            DeepLinkFunction.BuildMapItemGroup or DeepLinkFunction.GotoLevelInVenue =>
                DetermineBuyCostForGoalMapItemOrGroup(quest, goal),
            DeepLinkFunction.AccelerateMapItemGroupBuild or DeepLinkFunction.AcknowledgeMapItemGroupBuild =>
                AccelerateCostOf(goal),
            _ => null,
        };
    }

    private static MapItemOrGroup GoalOf(Quest quest) => QuestUtils.GetGoalMapItemOrGroup(quest);

    /// <summary>
    /// Order matters: construction is looked at only for an owned goal, since an unowned one still
    /// has to be bought. With 90,000 ms left the step is Accelerate if there is a cost and None if
    /// not; below 1 ms it is Acknowledge for as long as the group counts as building.
    /// </summary>
    private static DeepLinkFunction DetermineDeepLinkFunction(Quest quest, MapItemOrGroup goal)
    {
        if (!goal.IsDefined)
        {
            DebugUtils.LogError(
                $"Can't determine deep link function for quest id '{quest.id}' of type '{quest.type}' due to no goal map "
                + "item or group!",
                maxRepetitions: 1);
            return DeepLinkFunction.None;
        }
        if (!IsGoalMapItemOrGroupOwned(goal))
            return GetFirstInsufficientCurrencyAmountRequiredForPurchase(quest, goal).IsValid
                ? DeepLinkFunction.GotoLevelInVenue
                : DeepLinkFunction.BuildMapItemGroup;
        if (!MapManager.IsGroupBuilding(goal.GroupId))
            return DeepLinkFunction.None;
        if (MapManager.GetGroupBuildTimeLeftInMS(goal.GroupId) < 1)
            return DeepLinkFunction.AcknowledgeMapItemGroupBuild;
        return AccelerateCostOf(goal) is null
            ? DeepLinkFunction.None
            : DeepLinkFunction.AccelerateMapItemGroupBuild;
    }

    /// <summary>Returns null when the quest does not specify an item, or nothing has to be paid first.</summary>
    private static ItemQuantity[]? DetermineBuyCostForGoalMapItemOrGroup(Quest quest, MapItemOrGroup goal)
    {
        if (!goal.IsDefined || quest.type == QuestType.OwnNItemsFromMapItemSetX)
            return null;
        if (goal.item is not null)
            return [.. MapManager.GetCurrentCostOfMapItem(goal.GroupId, goal.ItemId)];
        return MapManager.IsGroupInDefaultState(goal.GroupId) ? goal.group!.firstTimeBuyCost : null;
    }

    /// <summary>
    /// Turns an empty cost into null, so that callers need to test only for null.
    /// </summary>
    private static ItemQuantity[]? AccelerateCostOf(MapItemOrGroup goal) =>
        goal.group?.buildAccelerateCost is { Length: > 0 } cost ? cost : null;

    /// <summary>Considers only currencies that are earned in levels.</summary>
    private static CurrencyAmount GetFirstInsufficientCurrencyAmountRequiredForPurchase(
        Quest quest, MapItemOrGroup goal)
    {
        foreach (var line in DetermineBuyCostForGoalMapItemOrGroup(quest, goal) ?? [])
        {
            // NIP currencies are skipped when no event instance is found for them, so the player
            // is not sent to earn them.
            if (line.GetCurrency() is not { } currency || !currency.IsVenueCurrency()
                || currency.IsNIPCurrency() && GetEventInstanceForCurrency(currency) is null)
                continue;
            // The result carries the full price, not the shortfall: with a price of 50 and a
            // balance of 20 it holds 50. A balance of exactly 50 is enough.
            if (line.quantity > PlayerDataController.Instance.GetCurrencyBalance(currency.id))
                return new CurrencyAmount(currency, line.quantity);
        }
        return CurrencyAmount.Invalid;
    }

    /// <summary>
    /// A group goal is met by one item besides the default, an item goal only by that very item.
    /// </summary>
    private static bool IsGoalMapItemOrGroupOwned(MapItemOrGroup goal) => goal.item is null
        ? MapManager.GetNumItemsOwnedInGroupExcludingDefault(goal.GroupId) > 0
        : MapManager.IsGroupStateOwned(goal.GroupId, goal.ItemId);

    private static long GetGoalMapGroupBuildTimeLeftMS(MapItemOrGroup goal) =>
        goal.IsDefined ? MapManager.GetGroupBuildTimeLeftInMS(goal.GroupId) : 0;

    private static LTEventInstance? GetEventInstanceForCurrency(Currency currency) =>
        StaticConfigController.Instance.FindLTEventForCurrencyWithId(currency.id)?.GetCurrentInstance();
}
