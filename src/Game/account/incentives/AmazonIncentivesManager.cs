/*
 * Keeps the mark as a number in the preferences, where 1 means unseen. Registering rewards sets
 * it, and viewing the page clears it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Remembers that the player has an unseen gift card.</summary>
public sealed class AmazonIncentivesManager : ASingleton<AmazonIncentivesManager>
{
    private const string Preference = "AutoPopMomentsRedeemPage";

    public bool ShouldAutoPopMomentsRedeemPage => Runtime.Preferences.GetInteger(Preference, 0) == 1;

    public void RegisterAmazonMomentsRewards(IReadOnlyList<ItemQuantity> rewards)
    {
        // Rewards without a gift card leave the mark alone, so an earlier one is not lost.
        if (rewards.Any(static reward => reward.type == AwardableItemType.AmazonMomentReward))
            Runtime.Preferences.SetInteger(Preference, 1);
    }

    public void MarkRedeemPageViewed() => Runtime.Preferences.SetInteger(Preference, 0);
}
