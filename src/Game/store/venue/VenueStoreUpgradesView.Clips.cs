/*
 * Plans a rewarded video ad for whatever the player is short of, judged by the costs on the
 * recommended cards. PopulateRecommendedCells calls PlanRewardedAd as its last step, once the
 * cards hold their costs. The outro's request is cleared after planning.
 */
namespace Marrowick.Game;

/// <remarks>After a bad shift, a video ad can pay for some of the recommended upgrades.</remarks>
public sealed partial class VenueStoreUpgradesView
{
    private const string Placement = "level_finish";

    /// <summary>Returns true when the outro has requested an ad offer and one is available.</summary>
    private static bool CanOfferRewardedAd()
    {
        var ads = VeskaAdsManager.Instance;
        return ads.AdPlacementDataExists("levelOutro")
            && ads.AdAllowedForPlacement(VeskaAdsManager.AdPlacement.kAdPlacementLevelEnd)
                == VeskaAdsManager.AdPermission.kAdPermission_Allowed
            && !TutorialManager.Instance.InTutorialMode;
    }

    private void PlanRewardedAd()
    {
        if (!CanOfferRewardedAd() || StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        // Gold outranks coins, and energy is the fallback: cards needing 5 more gold and 200 more
        // coins give the gold reward. A reward that is missing or empty gives a null quantity, but
        // the offer is still planned.
        var rewardId = LacksFor(StaticConfig.CurrencyType.kGold) ? constants.rewardedAdHcRewardItemRefId
            : LacksFor(StaticConfig.CurrencyType.kCoins) ? constants.rewardedAdScRewardItemRefId
            : constants.rewardedAdEnergyRewardItemRefId;
        var item = RewardManager.Instance.GetRewardSync(rewardId) is { contents: [var first, ..] }
            ? first.GetItemQuantity()
            : null;
        MapQContent_ClipOffer.Plan(Placement, item, rewardId);
        VeskaAdsManager.Instance.ClearAdPlacementData();
    }

    private bool LacksFor(StaticConfig.CurrencyType currency) => m_RecommendedCells
        .SelectMany(static cell => cell.Cost ?? [])
        .Any(cost => cost.type == AwardableItemType.Currency && cost.refId == (int)currency
            && PlayerDataUtils.GetCurrencyAmountNeeded(cost) > 0);
}
