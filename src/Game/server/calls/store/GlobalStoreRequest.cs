namespace Marrowick.Game;

/// <summary>Asks for all that the store offers.</summary>
public sealed class GlobalStoreRequest(bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/store/global", canFailSilently, onSuccess, onFailure, typeof(GlobalStoreResponse));
