namespace Marrowick.Game;

/// <summary>Requests the player's progress in all collections.</summary>
public sealed class CollectionsGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "/game/store/collections", false, onSuccess, onFailure, typeof(CollectionsGetResponse));
