/*
 * Posts the address with two flags, one for offers and one for sweepstakes; each value is also
 * kept in a read-only field for handlers.
 */
namespace Marrowick.Game;

/// <summary>Registers the player's email address.</summary>
public sealed class LinkEmailRequest : HttpRequest
{
    public readonly string Email;
    public readonly bool SubscribeToOffers;
    public readonly bool IsSweepstakesEmail;

    public LinkEmailRequest(
        string email, bool subscribeToOffers, bool isSweepstakesEmail, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/email", false, onSuccess, onFailure, typeof(BaseSuccessResponse))
    {
        (Email, SubscribeToOffers, IsSweepstakesEmail) = (email, subscribeToOffers, isSweepstakesEmail);
        RequestParams["email"] = email;
        // When sent as a form, flags are written as JSON text, such as subscribeToOffers=true.
        RequestParams["subscribeToOffers"] = subscribeToOffers;
        RequestParams["sweepstakesEmail"] = isSweepstakesEmail;
    }
}
