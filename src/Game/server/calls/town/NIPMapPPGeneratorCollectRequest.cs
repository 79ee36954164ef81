namespace Marrowick.Game;

/// <summary>Collects the points that a look has made.</summary>
public sealed class NIPMapPPGeneratorCollectRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map/generator/collect", false, onSuccess, onFailure,
        typeof(NIPMapPPGeneratorResponse));
