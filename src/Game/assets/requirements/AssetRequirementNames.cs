/*
 * Holds the keys with which code asks AssetRequirementSet for a set, as in GetInstance; each value
 * must equal the Name of its set exactly, including case, because the registry and the searches
 * compare the strings and an unmatched name is treated as an unknown set.
 */
namespace Marrowick.Game;

/// <summary>Names of the sets used in code.</summary>
public static class AssetRequirementNames
{
    public const string kShipped = "ShippedAssetRequirements";
    public const string kVenue1DLC = "Venue1DLC";
    public const string kAllMapBackgrounds = "AllMapBackgroundDLC";

    public const string kQuestsUI = "QuestsUIAssetRequirements";

    public const string kSecretMenu = "SecretMenuAssetRequirements";

    public const string kInviteAFriend = "InviteAFriendAssetRequirements";

    public const string kDailyDrip = "DailyDripAssetRequirements";

    public const string kCookingEventDLC = "CookingAssetRequirements";

    public const string kSuperHelperChefDLC = "SuperHelperChefAssetRequirement";

    public const string kBriskoDelightDLC = "BriskoDelightAssetRequirement";

    public const string kGGWDLC = "GrindableGachaWheelAssetRequirement";

    public const string kMinigameDLC = "MiniGamesAssetRequirement";
}
