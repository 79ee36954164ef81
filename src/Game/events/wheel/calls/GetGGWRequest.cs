namespace Marrowick.Game;

/// <summary>Asks how the prize wheels stand, and what the player has for them.</summary>
public sealed class GetGGWRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/event/gachawheel", false, onSuccess, onFailure, typeof(GetGGWResponse));
