namespace Marrowick.Game;

/// <summary>Requests the messages in the player's inbox.</summary>
public sealed class InboxGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/inbox", true, onSuccess, onFailure, typeof(InboxResponse));
