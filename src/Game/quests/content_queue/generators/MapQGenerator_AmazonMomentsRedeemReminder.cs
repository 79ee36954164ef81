namespace Marrowick.Game;

/// <summary>Reminds the player of a gift card that they have won.</summary>
public sealed class MapQGenerator_AmazonMomentsRedeemReminder(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.AmazonMomentsRedeemReminder)
{
    private protected override bool IsDue(DateTime now) =>
        AmazonIncentivesManager.Instance.ShouldAutoPopMomentsRedeemPage;

    private protected override IContent Make() => new MapQContent_GenericAction(
        ContentType.AmazonMomentsRedeemReminder,
        static () => DeepLinkManager.HandleUrl("marrowick://redeem_amazon_moments", ignoreRestrictions: true));
}
