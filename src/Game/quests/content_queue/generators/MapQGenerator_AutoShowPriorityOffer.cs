namespace Marrowick.Game;

public sealed class MapQGenerator_AutoShowPriorityOffer(SoloContentQueue contentQueue, AssetRequirementSet? globalStoreAssets)
    : AMapQGenerator(contentQueue, ContentType.AutoShowPriorityOffer)
{
    private protected override bool IsDue(DateTime now) =>
        !MapQContent_AutoShowPriorityOffer.PriorityOfferStoreAlreadyShownToday(now)
        && GlobalStoreManager.Instance.HasPriorityOffers(DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(now));

    private protected override IContent Make() => new MapQContent_AutoShowPriorityOffer(globalStoreAssets);
}
