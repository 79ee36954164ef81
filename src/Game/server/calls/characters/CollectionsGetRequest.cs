namespace Marrowick.Game;

/// <summary>Asks how far the player is with all collections.</summary>
public sealed class CollectionsGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "/game/store/collections", false, onSuccess, onFailure, typeof(CollectionsGetResponse));
