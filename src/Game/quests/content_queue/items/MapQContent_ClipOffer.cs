namespace Marrowick.Game;

/// <summary>
/// Offers a clip to a player who has missed something in a store. Waits for a later return to town, at which nothing
/// else has opened.
/// </summary>
public sealed class MapQContent_ClipOffer(string placement, ItemQuantity? item, int rewardId)
    : AMapQContentScreen(ContentType.VeskaAdReward, ScenePaths.kRewardedAdOffer)
{
    public override bool IsOffer => true;

    private protected override bool NeedsBareMap => true;

    private static Reminder Next => GameState.Of<Reminder>();

    /// <summary>Replaces an earlier offer that has not been made.</summary>
    public static void Plan(string placement, ItemQuantity? item, int rewardId) =>
        Next.Offer = new MapQContent_ClipOffer(placement, item, rewardId);

    /// <summary>Called at each return to town, after all other windows have been queued.</summary>
    public static void Enqueue(SoloContentQueue queue)
    {
        if (!MapContentQueue.News.IncludesOffers)
            return;
        queue.Enqueue(Next.Offer, addToFront: false, PlacementUtils.FindOfferLimits());
        Next.Offer = null;
    }

    public override bool Consume()
    {
        var ads = VeskaAdsManager.Instance;
        if (ads.AdAllowedForPlacement(ads.GetPlacementTypeForPlacementString(placement))
            != VeskaAdsManager.AdPermission.kAdPermission_Allowed)
            return false;
        SceneUtils.PushAndFill<RewardedAdOffer>(
            ScenePaths.kRewardedAdOffer, offer => offer.SetInfo(placement, item, rewardId));
        return true;
    }

    private sealed class Reminder
    {
        public MapQContent_ClipOffer? Offer;
    }
}
