/*
 * Posts a venue, a reference id and an upgrade type. What refId points to depends on the type, so
 * the two have to be chosen together.
 */
namespace Marrowick.Game;

/// <summary>Raises a dish, a station or a guest's loyalty by one level.</summary>
public sealed class CheatsVenueUpgradeIncrementRequest : HttpRequest
{
    public CheatsVenueUpgradeIncrementRequest(
        int venueId, int refId, VenueUpgradeRequest.Type upgradeType, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/venue/upgrade/increment", true, onSuccess, onFailure,
            typeof(CheatsVenueUpgradeIncrementResponse))
    {
        (VenueId, RefId, UpgradeType) = (venueId, refId, upgradeType);
        RequestParams["venueId"] = venueId;
        RequestParams["refId"] = refId;
        // Sent as the name of the enum member, for example "CharacterLoyaltyLevel", so renaming a
        // member changes what the server receives.
        RequestParams["upgradeType"] = upgradeType.ToString();
    }

    public int VenueId { get; }

    public int RefId { get; }

    public VenueUpgradeRequest.Type UpgradeType { get; }
}
