namespace Marrowick.Game;

/// <summary>Collects the points produced by a town design.</summary>
public sealed class NIPMapPPGeneratorCollectRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map/generator/collect", false, onSuccess, onFailure,
        typeof(NIPMapPPGeneratorResponse));
