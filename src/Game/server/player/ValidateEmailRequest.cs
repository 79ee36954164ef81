/*
 * Posts the code as "token" and keeps it in a field for handlers; the answer is a plain
 * BaseSuccessResponse, so it brings no updated player record.
 */
namespace Marrowick.Game;

/// <summary>Verifies the player's email address with a code.</summary>
public sealed class ValidateEmailRequest : HttpRequest
{
    public readonly string ValidationToken;

    public ValidateEmailRequest(string validationToken, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/email/validate", false, onSuccess, onFailure, typeof(BaseSuccessResponse))
    {
        ValidationToken = validationToken;
        RequestParams["token"] = validationToken;
    }
}
