namespace Marrowick.Game;

public sealed class MapQGenerator_NIPIntroOutroModal(SoloContentQueue contentQueue, AssetRequirementSet? assetRequirements)
    : AMapQGeneratorEvent(contentQueue, LTEventType.nip)
{
    private protected override (TimeTense Time, ViewedItemType_IntId Viewed)? GetTerms(ContentType type) => type switch
    {
        ContentType.NIPIntroModal => (TimeTense.Present, ViewedItemType_IntId.NIPEventInstance_Intro),
        ContentType.NIPOutroModal => (TimeTense.Past, ViewedItemType_IntId.NIPEventInstance_Outro),
        _ => null,
    };

    private protected override IContent Make(ContentType type, LTEventInstance instance) => new MapQContent_NIPIntroOutroModal(
        instance,
        type == ContentType.NIPIntroModal ? AEventIntroOutroModal.Mode.Intro : AEventIntroOutroModal.Mode.Outro,
        assetRequirements);
}
