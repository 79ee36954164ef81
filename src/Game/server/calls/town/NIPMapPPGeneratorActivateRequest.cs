namespace Marrowick.Game;

/// <summary>Starts a town design that produces event points.</summary>
public sealed class NIPMapPPGeneratorActivateRequest(int groupId, int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMapGroupAndItemRequest(
        groupId, itemId, HttpMethod.kPost, "game/player/map/generator/activate", false, onSuccess, onFailure,
        typeof(NIPMapPPGeneratorResponse));
