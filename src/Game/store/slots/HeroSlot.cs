/*
 * Fills the next offer from AmazonIncentivesHeroData and ignores the package, so the data has to
 * be set before AddOffer.
 */
namespace Marrowick.Game;

/// <summary>Partner reward for playing.</summary>
public sealed class HeroSlot : AReplacedSlot
{
    public AmazonIncentivesHero? AmazonIncentivesHeroData { get; set; }

    public override string OfferType => "heroAmazonMoments";

    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        // The cast gives null for a missing offer and for one of another type; either is refused
        // without raising OffersUsed.
        var offer = m_Offers.ElementAtOrDefault(OffersUsed) as AmazonRewardsOfferSlot;
        if (offer == null)
            return Refuse(onComplete);
        OffersUsed++;
        offer.Populate(AmazonIncentivesHeroData, tileName, onComplete);
        return true;
    }
}
