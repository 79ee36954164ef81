namespace Marrowick.Game;

/// <summary>The player has seen the preview. It may fail in silence.</summary>
public sealed class SecretMenuPreviewMarkViewedRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/dashboard/meter/modal/complete", true, onSuccess, onFailure, typeof(BaseSuccessResponse));
