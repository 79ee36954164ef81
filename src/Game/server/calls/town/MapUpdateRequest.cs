namespace Marrowick.Game;

/// <summary>Lets a place have a look, and buys it where the player lacks it.</summary>
public sealed class MapUpdateRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
