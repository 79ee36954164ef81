/*
 * Sends a supply id with its venue and chapter, and gets a VenueUpgradeResponse back.
 */
namespace Marrowick.Game;

/// <summary>Unlocks a supply in the store of a cooking event.</summary>
public sealed class PurchaseStoreSupplyRequest : HttpRequest
{
    /// <summary>
    /// These ids repeat the request parameters in typed form, so a handler that is given the
    /// request can read what was bought.
    /// </summary>
    public readonly int supplyId;
    public readonly int venueId;
    public readonly int chapterId;

    public PurchaseStoreSupplyRequest(
        int supplyId, int venueId, int chapterId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/purchase/supply", false, onSuccess, onFailure, typeof(VenueUpgradeResponse))
    {
        (this.supplyId, this.venueId, this.chapterId) = (supplyId, venueId, chapterId);
        RequestParams["supplyId"] = supplyId;
        RequestParams["venueId"] = venueId;
        RequestParams["chapterId"] = chapterId;
    }
}
