namespace Marrowick.Game;

/// <summary>Proves that the address is the player's.</summary>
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
