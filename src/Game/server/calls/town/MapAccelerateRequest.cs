namespace Marrowick.Game;

/// <summary>Pays for the end of a construction.</summary>
public sealed class MapAccelerateRequest(int groupId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupRequest(
        groupId, HttpMethod.kPost, "game/player/map/accelerate", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
