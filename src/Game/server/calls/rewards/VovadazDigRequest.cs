namespace Marrowick.Game;

/// <summary>Digs for the treasure in town.</summary>
public sealed class VovadazDigRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "/game/vovadaz/dig", false, onSuccess, onFailure, typeof(VovadazDigResponse));
