namespace Marrowick.Game;

/// <summary>Pays to finish a construction at once.</summary>
public sealed class MapAccelerateRequest(int groupId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupRequest(
        groupId, HttpMethod.kPost, "game/player/map/accelerate", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
