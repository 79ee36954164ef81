namespace Marrowick.Game;

/// <summary>The advertisements. There are none on this machine.</summary>
public sealed class VeskaAdsManager : ASingleton<VeskaAdsManager>
{
    /// <summary>That bring the player something today.</summary>
    public int DailyRewardedAdsRemaining { get; set; }
}
