namespace Marrowick.Game;

/// <summary>The advertisements. There are none on this machine.</summary>
[Unbuilt("modules")]
public sealed class VeskaAdsManager : ASingleton<VeskaAdsManager>
{
    /// <summary>That bring the player something today.</summary>
    public int DailyRewardedAdsRemaining { get; set; }

    public bool AdIsShowing => false;

    /// <summary>The one that is shown is simulated.</summary>
    public bool FakeAdIsShowing => false;

    /// <param name="placement">Where in the game it was asked for.</param>
    public void ShowOfferwall(string placement) { }

    public void ShowInterstitialAd(string placement) { }

    public void PreloadRewardedAd(string placement, IReadOnlyDictionary<string, object?>? extraData = null) { }

    public void ShowRewardedAd(string placement, string reward, bool allowPermissionRequests) { }

    public void ClearAdPlacementData() { }
}
