/*
 * Sends the currencies that a player is short of; the offers come back as a GlobalStoreResponse.
 */
namespace Marrowick.Game;

/// <summary>Requests offers that contain a missing currency.</summary>
public sealed class InsufficientCurrencyRequest : HttpRequest
{
    /// <summary>
    /// Every item is sent with the type "currency", whatever it holds, so callers should pass
    /// currencies only.
    /// </summary>
    public InsufficientCurrencyRequest(
        IReadOnlyList<ItemQuantity> requiredCurrencies, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/store/more/offers", false, onSuccess, onFailure, typeof(GlobalStoreResponse)) =>
        RequestParams["currenciesNeeded"] = requiredCurrencies
            .Select(static needed => new Dictionary<string, object?>
            {
                ["type"] = "currency",
                ["refId"] = needed.refId,
                ["quantity"] = needed.quantity,
            })
            .ToList();
}
