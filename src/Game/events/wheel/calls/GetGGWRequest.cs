namespace Marrowick.Game;

/// <summary>Requests the state of the prize wheels and the player's spins.</summary>
public sealed class GetGGWRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/event/gachawheel", false, onSuccess, onFailure, typeof(GetGGWResponse));
