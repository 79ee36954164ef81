namespace Marrowick.Game;

/// <summary>Requests a recovery email for a player who is not logged in.</summary>
public sealed class GetRecoveryTokenViaEmailRequest : HttpRequest
{
    public readonly string Email;

    public GetRecoveryTokenViaEmailRequest(string email, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kGet, "recovery/email", headers: null, data: null, canFailSilently: false,
            canCompleteAfterInactivity: false, onSuccess, onFailure, addOrbanitSecurityHeaders: false)
    {
        Email = email;
        RequestParams["email"] = email;
    }
}
