namespace Marrowick.Game;

/// <summary>Requests the whole catalogue of the store.</summary>
public sealed class GlobalStoreRequest(bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/store/global", canFailSilently, onSuccess, onFailure, typeof(GlobalStoreResponse));
