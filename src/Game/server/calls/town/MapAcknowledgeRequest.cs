namespace Marrowick.Game;

/// <summary>Reports that the player has seen a finished construction.</summary>
public sealed class MapAcknowledgeRequest(int groupId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupRequest(
        groupId, HttpMethod.kPost, "game/player/map/acknowledge", false, onSuccess, onFailure,
        typeof(MapGroupResponse));
