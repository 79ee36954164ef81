namespace Marrowick.Game;

/// <remarks>Queries about the last loaded state. Without one there are no friends and no rewards.</remarks>
public sealed partial class InviterManager
{
    /// <summary>True while the last reward is a gift card.</summary>
    public bool IsGiftCardWaiting =>
        GetIsAmazonRewardsAvailable() && GetIncentivesRewardBalanceAmount() >= GetInstallMetaRewardUsdValue();

    public Referral[] GetCurrentReferrals() => m_ReferralState?.Referrals ?? [];

    public Referral? GetReferralFromId(string referralId) =>
        Array.Find(GetCurrentReferrals(), friend => friend.FriendId == referralId);

    /// <summary>One reward per friend, in the order in which they join.</summary>
    public RewardForClient[] GetInstallRewards() => m_ReferralState?.InstallRewards ?? [];

    /// <summary>Reward for the invited friend.</summary>
    public RewardForClient? GetInviteeInstallReward() => m_ReferralState?.InviteeInstallReward;

    /// <summary>Reward for inviting the full number of friends.</summary>
    public RewardForClient? GetInstallMetaReward() => m_ReferralState?.InstallsMetaReward;

    public bool GetIsInstallMetaRewardCollected() => m_ReferralState is { InstallCapRewardClaimed: true };

    /// <returns>−1 for an unknown friend.</returns>
    public int GetInstallRewardIndexForReferral(Referral referral) => Array.IndexOf(GetCurrentReferrals(), referral);

    public RewardForClient? GetInstallRewardForReferral(Referral referral) =>
        GetInstallRewards().ElementAtOrDefault(GetInstallRewardIndexForReferral(referral));

    public bool GetIsInstallRewardCollectedForReferral(Referral referral) =>
        GetIsNthRewardCollected(GetInstallRewardIndexForReferral(referral));

    public bool GetIsNthRewardReadyForCollect(int nthReward) => FindCollected(nthReward) is false;

    public bool GetIsNthRewardCollected(int nthReward) => FindCollected(nthReward) is true;

    public int GetUncollectedInstallRewardCount() => CountInstallRewards(static isCollected => isCollected is not true);

    public int GetCollectedInstallRewardCount() => CountInstallRewards(static isCollected => isCollected is true);

    public int GetUncollectedMilestoneRewardCount() => GetCurrentReferrals().Count(static friend =>
        friend.MilestoneProgress >= friend.MilestoneTarget && !friend.MilestoneRewardCollected);

    /// <summary>Returns true when the full number of friends has joined.</summary>
    public bool GetHasFilledInstallBar() =>
        GetInstallRewards().Length is > 0 and var count && GetCurrentReferrals().Length >= count;

    /// <summary>Returns whole seconds; 0 when there is no end.</summary>
    public int GetReferralCampaignDuration() => SecondsTo(m_ReferralState?.Expiration);

    public bool GetReferralCampaignHasExpiration() => m_ReferralState is { Expiration: > 0 };

    /// <summary>Seconds until the gift card can be collected.</summary>
    public int GetReferralCampaignCollectDelayInSec() => SecondsTo(m_ReferralState?.CanCollectAtTime);

    public int GetInstallMetaRewardUsdValue() => m_ReferralState?.InstallMetaRewardUsdValue ?? 0;

    /// <summary>Remaining budget of the partner for all players together.</summary>
    public float GetIncentivesRewardBalanceAmount() => m_ReferralState?.IncentivesRewardBalanceAmount ?? 0;

    public string GetIncentivesRewardBalanceCurrencyCode() => m_ReferralState?.IncentivesRewardBalanceCurrencyCode ?? "";

    public string GetAmazonIncentivesReferralCode() => m_ReferralState?.AmazonIncentivesReferralCode ?? "";

    /// <summary>Returns true when a friend has joined and there is more to earn.</summary>
    public bool GetIsAnActiveInviter()
    {
        if (GetCurrentReferrals().Length == 0)
            return false;
        if (!GetHasFilledInstallBar() || GetUncollectedInstallRewardCount() > 0 || GetUncollectedMilestoneRewardCount() > 0)
            return true;
        return IsGiftCardWaiting ? GetAmazonIncentivesReferralCode().Length == 0 : !GetIsInstallMetaRewardCollected();
    }

    private static int SecondsTo(long? time) => time is > 0
        ? (int)Math.Max((time.Value - ServerTimeController.Instance.GetServerTimeMS()) / 1000, 0)
        : 0;

    /// <returns>Null for a reward that is unknown or not earned.</returns>
    private bool? FindCollected(int nthReward) =>
        m_ReferralState is { } state && nthReward >= 0
        && nthReward < Math.Min(state.Referrals.Length, state.InstallRewardsCollected.Length)
            ? state.InstallRewardsCollected[nthReward]
            : null;

    private int CountInstallRewards(Predicate<bool?> counts)
    {
        if (m_ReferralState is { } state && state.Referrals.Length > state.InstallRewardsCollected.Length)
            DebugUtils.LogError("referrals.Length > InstallRewardsCollected.Length", maxRepetitions: 1);
        var count = 0;
        for (var i = 0; i < GetCurrentReferrals().Length; i++)
            count += counts(FindCollected(i)) ? 1 : 0;
        return count;
    }
}
