namespace Marrowick.Game;

/// <summary>The player has seen that a construction is ready.</summary>
public sealed class MapAcknowledgeRequest(int groupId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupRequest(
        groupId, HttpMethod.kPost, "game/player/map/acknowledge", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
