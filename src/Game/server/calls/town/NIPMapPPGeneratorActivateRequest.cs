namespace Marrowick.Game;

/// <summary>Starts a look that makes points of a limited event.</summary>
public sealed class NIPMapPPGeneratorActivateRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map/generator/activate", false, onSuccess, onFailure,
        typeof(NIPMapPPGeneratorResponse));
