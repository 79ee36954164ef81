/*
 * Posts, without parameters of its own, that a modal of the dashboard meter is complete.
 */
namespace Marrowick.Game;

public sealed class SecretMenuPreviewMarkViewedRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/dashboard/meter/modal/complete", true, onSuccess, onFailure, typeof(BaseSuccessResponse));
