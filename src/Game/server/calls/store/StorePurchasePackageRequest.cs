namespace Marrowick.Game;

/// <summary>Buys a package.</summary>
public sealed class StorePurchasePackageRequest : HttpRequest
{
    /// <param name="packageType">Where it was offered, such as the name of a tile of the store.</param>
    /// <param name="venueId">0 when it concerns no venue.</param>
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
