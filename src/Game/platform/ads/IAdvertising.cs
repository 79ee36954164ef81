/*
 * Lets the game load and show ads by type and placement, and reports their progress and rewards
 * through events.
 */
namespace Marrowick.Game;

/// <summary>Ads module. Types are "interstitial", "rewardedInterstitial" and "offerWall".</summary>
public interface IAdvertising : IDisposable
{
    event Action<PlacementEvent>? PlacementEventReceived;

    event Action<VeskaAds.Reward>? RewardReceived;

    bool IsLoaded(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra);

    void Load(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra);

    void Show(string? advertisementType, string? placement, IReadOnlyDictionary<string, object?>? extra);

    /// <summary>
    /// The local module reads only the privacy settings from these; settings that are missing keep
    /// their value.
    /// </summary>
    void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties);
}
