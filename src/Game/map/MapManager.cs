namespace Marrowick.Game;

/// <summary>Questions about the places in town.</summary>
public sealed class MapManager : ASingleton<MapManager>
{
    public static MapItemGroup? GetMapItemGroupFromId(int groupId) =>
        StaticConfigController.Instance.GetMapItemGroupById(groupId);

    /// <summary>Null for a place that the player has never changed.</summary>
    public static MapItemGroupState? GetGroupState(int groupId) =>
        PlayerDataController.InstanceOrNull?.Player?.MapItemGroupStates.GetValueOrDefault(groupId);

    public static bool IsGroupStateOwned(int groupId, int stateId) =>
        GetGroupState(groupId) is { } state && state.ownedMapItemIds.Contains(stateId);

    /// <summary>Nothing has been built there.</summary>
    public static bool IsGroupInDefaultState(int groupId) =>
        GetGroupState(groupId) is not { } state
        || state is { equippedMapItemId: 0, ownedMapItemIds: [0] }
        || GetEquippedItem(groupId, state) is { name: MapItem.DefaultName };

    /// <summary>The place shows a look that the player could have chosen.</summary>
    public static bool IsGroupInPlayerSelectableState(int groupId)
    {
        var item = GetEquippedItem(groupId, GetGroupState(groupId))
            ?? GetMapItemGroupFromId(groupId)?.mapItems.Values.FirstOrDefault(i => i.name == MapItem.DefaultName);
        return item is { isPlayerSelectable: true };
    }

    /// <summary>Lets the town show what the record says. Nobody sees it yet.</summary>
    [Unbuilt("town")]
    public void RefreshMapGroupStatesFromPlayerData() { }

    private static MapItem? GetEquippedItem(int groupId, MapItemGroupState? state) =>
        state is null ? null : GetMapItemGroupFromId(groupId)?.mapItems.GetValueOrDefault(state.equippedMapItemId);
}
