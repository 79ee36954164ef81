namespace Marrowick.Game;

/// <remarks>Queries about places, based on the configuration and the player's record.</remarks>
public sealed partial class MapManager
{
    private static IEnumerable<MapItemGroup> Groups =>
        StaticConfigController.Instance.Config?.mapItemGroups.Values ?? Enumerable.Empty<MapItemGroup>();

    /// <summary>Returns whether the player has ever got a look for the town hall.</summary>
    public static bool OwnsTownHallLook => Groups.Any(static group => IsTownHallGroup(group.id)
        && group.mapItems.Values.Any(item => item.name != MapItem.DefaultName && IsGroupStateOwned(group.id, item.id)));

    /// <returns>−1 when there is no place with that name.</returns>
    public static int GetMapItemGroupIdFromName(string? name) =>
        string.IsNullOrWhiteSpace(name) ? -1 : Groups.FirstOrDefault(group => group.name == name)?.id ?? -1;

    public static MapItemGroup? GetMapItemGroupFromId(int groupId) =>
        StaticConfigController.Instance.Config?.mapItemGroups.GetValueOrDefault(groupId);

    public static MapItemGroup? GetMapItemGroupFromName(string? name) =>
        GetMapItemGroupIdFromName(name) is >= 0 and var id ? GetMapItemGroupFromId(id) : null;

    public static MapItem? GetMapItemFromId(int groupId, int stateId) =>
        GetMapItemGroupFromId(groupId)?.mapItems.GetValueOrDefault(stateId);

    /// <summary>Searches the designs of all places.</summary>
    public static MapItem? GetMapItemFromId(int stateId) =>
        Groups.Select(group => group.mapItems.GetValueOrDefault(stateId)).FirstOrDefault(item => item is not null);

    /// <returns>−1 when the place has no design with that name.</returns>
    public static int GetMapItemIdFromName(int groupId, string? stateName) => Find(groupId, stateName)?.id ?? -1;

    public static bool GroupHasDefaultItemOnServer(int groupId) => Find(groupId, MapItem.DefaultName) is not null;

    public static bool IsTownHallGroup(int groupId) =>
        GetMapItemGroupFromId(groupId)?.ContainsItemInCategory(StaticConfigController.s_TownHallCategoryId) == true;

    /// <summary>Returns null for a place that the player has never changed.</summary>
    public static MapItemGroupState? GetGroupState(int groupId) =>
        PlayerDataController.InstanceOrNull?.Player?.MapItemGroupStates.GetValueOrDefault(groupId);

    /// <returns>−1 for a place that the player has never changed.</returns>
    public static int GetCurrentStateIdForGroup(int groupId) => GetGroupState(groupId)?.equippedMapItemId ?? -1;

    /// <summary>Returns whether nothing has been built there yet.</summary>
    public static bool IsGroupInDefaultState(int groupId) =>
        GetGroupState(groupId) is not { } state
        || state is { equippedMapItemId: 0, ownedMapItemIds: [0] }
        || GetMapItemFromId(groupId, state.equippedMapItemId) is { name: MapItem.DefaultName };

    /// <summary>Returns true until the player has seen the finished construction.</summary>
    public static bool IsGroupBuilding(int groupId) => GetGroupState(groupId) is { } state && state.IsBuilding();

    public static long GetGroupBuildTimeLeftInMS(int groupId) => GetGroupState(groupId)?.GetBuildTimeLeftInMS() ?? 0;

    public static long GetGroupBuildTimeElapsedInMS(int groupId) =>
        GetGroupState(groupId)?.GetBuildTimeElapsedInMS() ?? 0;

    /// <returns>−1 while construction is in progress.</returns>
    public static long GetGroupTimeSinceBuildEndedInMS(int groupId) =>
        GetGroupState(groupId)?.GetTimeSinceBuildEndedInMS() ?? 0;

    /// <returns>From 0 to 1.</returns>
    public static float GetGroupBuildTimeInPercent(int groupId) =>
        GetGroupState(groupId)?.GetBuildTimeInPercent() ?? 0;

    public static bool IsGroupStateOwned(int groupId, int stateId) =>
        GetGroupState(groupId) is { } state && state.ownedMapItemIds.Contains(stateId);

    public static int GetNumItemsOwnedInGroupExcludingDefault(int groupId) =>
        GetGroupState(groupId)?.ownedMapItemIds.Count(static id => id != 0) ?? 0;

    /// <summary>Returns whether the current design is one that the player can choose.</summary>
    public static bool IsGroupInPlayerSelectableState(int groupId) =>
        (GetMapItemFromId(groupId, GetCurrentStateIdForGroup(groupId)) ?? Find(groupId, MapItem.DefaultName))
            is { isPlayerSelectable: true };

    public static bool GroupHasOtherOwnedState(int groupId) =>
        GetOtherStates(groupId).Any(static item => item.IsOwned(true));

    public static bool GroupHasOtherVisibleState(int groupId) =>
        GetOtherStates(groupId).Any(static item => item.IsVisibleInUI());

    /// <summary>Returns whether the design is free as the first one of its place.</summary>
    public static bool IsMapItemFirstTimeFreeActive(int groupId, int stateId) =>
        IsGroupInDefaultState(groupId) && GetMapItemFromId(groupId, stateId) is { isFirstTimeFree: true };

    /// <param name="originalCost">True to include the price of a design that the player already owns.</param>
    public static List<ItemQuantity> GetCurrentCostOfMapItem(int groupId, int stateId, bool originalCost = false)
    {
        var cost = new List<ItemQuantity>();
        if (IsGroupInDefaultState(groupId))
            Append(GetMapItemGroupFromId(groupId)?.firstTimeBuyCost);
        if (stateId > 0 && (originalCost || !IsGroupStateOwned(groupId, stateId))
            && !IsMapItemFirstTimeFreeActive(groupId, stateId))
            Append(GetMapItemFromId(groupId, stateId)?.cost);
        return cost;

        void Append(ItemQuantity[]? lines)
        {
            foreach (var line in lines ?? [])
                ItemQuantity.AppendToListWithDeduplication(cost, line);
        }
    }

    /// <param name="stateId">Unused, since each place has at most one generator.</param>
    public static NIPMapPPGeneratorState? GetNIPMapPPGeneratorState(int groupId, int stateId) =>
        GetGroupState(groupId)?.nipPPGeneratorState;

    /// <summary>Returns the places under construction in configuration order.</summary>
    public static List<MapItemGroupState> GetConstrustingMapItems() =>
    [
        .. Groups
            .Where(static group => IsGroupBuilding(group.id))
            .Select(static group => GetGroupState(group.id)!)
            .Where(static state => GetMapItemFromId(state.groupId, state.equippedMapItemId) is not null),
    ];

    private static MapItem? Find(int groupId, string? stateName) =>
        GetMapItemGroupFromId(groupId)?.mapItems.Values.FirstOrDefault(item => item.name == stateName);

    private static IEnumerable<MapItem> GetOtherStates(int groupId)
    {
        if (GetMapItemGroupFromId(groupId) is not { } group)
            return [];
        var state = GetGroupState(groupId);
        return group.mapItems.Values.Where(item =>
            state is null ? item.name != MapItem.DefaultName : item.id != state.equippedMapItemId);
    }
}
