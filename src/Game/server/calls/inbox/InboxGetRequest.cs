namespace Marrowick.Game;

/// <summary>Fetches the player's letters. It may fail in silence.</summary>
public sealed class InboxGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/inbox", true, onSuccess, onFailure, typeof(InboxResponse));
