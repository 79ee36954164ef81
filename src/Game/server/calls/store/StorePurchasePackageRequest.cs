namespace Marrowick.Game;

public sealed class StorePurchasePackageRequest : HttpRequest
{
    /// <param name="packageType">Place where it was offered, such as the name of a store tile.</param>
    /// <param name="venueId">Venue concerned, or 0.</param>
    public StorePurchasePackageRequest(
        string packageType, int storePackageId, int venueId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/store/purchase", false, onSuccess, onFailure, typeof(StorePurchasePackageResponse))
    {
        (PackageType, StorePackageId, VenueId) = (packageType, storePackageId, venueId);
        RequestParams["storePackageId"] = storePackageId;
        RequestParams["from"] = packageType;
        RequestParams["venueId"] = venueId;
    }

    public string PackageType { get; }

    public int StorePackageId { get; }

    public int VenueId { get; }
}
