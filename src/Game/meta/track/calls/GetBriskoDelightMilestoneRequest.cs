namespace Marrowick.Game;

/// <summary>Requests the player's progress on the tasting board.</summary>
public sealed class GetBriskoDelightMilestoneRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/event/brisko-delight", false, onSuccess, onFailure,
        typeof(GetBriskoDelightMilestoneResponse));
