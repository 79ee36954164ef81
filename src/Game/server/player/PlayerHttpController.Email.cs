namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    private readonly SingleCall<LinkEmailDelegate> m_LinkEmailCall = new();
    private readonly SingleCall<LinkEmailDelegate> m_ValidateEmailCall = new();

    /// <param name="message">After a failure, a text id or server message.</param>
    public delegate void LinkEmailDelegate(bool successful, string? message);

    /// <summary>Sends a validation code to the player's email address.</summary>
    /// <returns>False while another request is in progress.</returns>
    public bool RequestLinkEmail(
        string email, bool subscribeToOffers, LinkEmailDelegate? onComplete, bool isSweepstakesEmail = false) =>
        m_LinkEmailCall.Send(onComplete, () => new LinkEmailRequest(
            email, subscribeToOffers, isSweepstakesEmail, TellOfSuccess(m_LinkEmailCall), TellOfFailure(m_LinkEmailCall)));

    /// <param name="validationToken">Code from the email.</param>
    /// <returns>False while another request is in progress.</returns>
    public bool RequestValidateEmail(string validationToken, LinkEmailDelegate? onComplete) =>
        m_ValidateEmailCall.Send(onComplete, () => new ValidateEmailRequest(
            validationToken, TellOfSuccess(m_ValidateEmailCall), TellOfFailure(m_ValidateEmailCall)));

    private static SuccessHandler TellOfSuccess(SingleCall<LinkEmailDelegate> call) =>
        HttpUtils.IfSuccessful<BaseSuccessResponse>((_, _) => call.End()?.Invoke(true, null));

    private static FailureHandler TellOfFailure(SingleCall<LinkEmailDelegate> call) => (request, code, message) =>
    {
        request.WasFailureHandled |= !IsEndOfSession(code);
        call.End()?.Invoke(false, GetDebugMessage(message));
    };

    /// <summary>True for errors whose message makes the player restart the game.</summary>
    private static bool IsEndOfSession(long code) => code is 401 or 409 or 412;
}
