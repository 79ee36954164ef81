namespace Marrowick.Game;

/// <summary>The advertisements. There are none on this machine.</summary>
[Unbuilt("modules")]
public sealed class VeskaAdsManager : ASingleton<VeskaAdsManager>
{
    /// <summary>Whether an advertisement was shown to its end.</summary>
    public static event Action<bool> OnAdFinishedCallbacks
    {
        add => GameState.Of<Listeners>().AdFinished += value;
        remove => GameState.Of<Listeners>().AdFinished -= value;
    }

    public enum AdPlacement
    {
        kAdPlacementUndefined,
        kAdPlacementGlobalStore,
        kAdPlacementGlobalStoreSlot,
    }

    public enum AdPermission
    {
        kAdPermission_Allowed,
        kAdPermission_NotAllowedCooldown,
        kAdPermission_NotAllowedLimit,
    }

    /// <summary>That bring the player something today.</summary>
    public int DailyRewardedAdsRemaining { get; set; }

    public bool AdIsShowing => false;

    /// <summary>The one that is shown is simulated.</summary>
    public bool FakeAdIsShowing => false;

    /// <param name="placement">Where in the game it was asked for.</param>
    public void ShowOfferwall(string placement) { }

    public void ShowInterstitialAd(string placement) { }

    public void PreloadRewardedAd(string placement, IReadOnlyDictionary<string, object?>? extraData = null) { }

    public AdPermission AdAllowedForPlacement(AdPlacement placement) => AdPermission.kAdPermission_NotAllowedLimit;

    public void ShowRewardedAd(string placement, string reward, bool allowPermissionRequests) =>
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().AdFinished, false);

    public void ClearAdPlacementData() { }

    private sealed class Listeners
    {
        public Action<bool>? AdFinished;
    }
}
