namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    private readonly SingleCall<LinkEmailDelegate> m_LinkEmailCall = new();
    private readonly SingleCall<LinkEmailDelegate> m_ValidateEmailCall = new();

    /// <param name="message">After a failure the id of a text, or what the server says.</param>
    public delegate void LinkEmailDelegate(bool successful, string? message);

    /// <summary>The server writes a code to the address, by which the player proves that it is his.</summary>
    /// <returns>Whether it is sent; not while another one is under way.</returns>
    public bool RequestLinkEmail(
        string email, bool subscribeToOffers, LinkEmailDelegate? onComplete, bool isSweepstakesEmail = false) =>
        m_LinkEmailCall.Send(onComplete, () => new LinkEmailRequest(
            email, subscribeToOffers, isSweepstakesEmail, TellOfSuccess(m_LinkEmailCall), TellOfFailure(m_LinkEmailCall)));

    /// <param name="validationToken">The code that the player has received.</param>
    /// <returns>Whether it is sent; not while another one is under way.</returns>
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

    /// <summary>The player is told by a message that leads to a restart.</summary>
    private static bool IsEndOfSession(long code) => code is 401 or 409 or 412;
}
