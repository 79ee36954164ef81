namespace Marrowick.Game;

/// <summary>Applies a design to a place in town, and buys it if necessary.</summary>
public sealed class MapUpdateRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
