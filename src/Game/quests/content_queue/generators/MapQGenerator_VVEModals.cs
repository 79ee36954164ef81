namespace Marrowick.Game;

public sealed class MapQGenerator_VVEModals(SoloContentQueue contentQueue, AssetRequirementSet? assetRequirements)
    : AMapQGeneratorEvent(contentQueue, LTEventType.vve)
{
    private protected override (TimeTense Time, ViewedItemType_IntId Viewed)? GetTerms(ContentType type) => type switch
    {
        ContentType.VVEComingSoonModal => (TimeTense.Future, ViewedItemType_IntId.VVEEventInstance_ComingSoon),
        ContentType.VVEIntroModal => (TimeTense.Present, ViewedItemType_IntId.VVEEventInstance_Intro),
        ContentType.VVEOutroModal => (TimeTense.Past, ViewedItemType_IntId.VVEEventInstance_Outro),
        _ => null,
    };

    private protected override IContent Make(ContentType type, LTEventInstance instance) => type switch
    {
        ContentType.VVEComingSoonModal => new MapQContent_VVEComingSoonModal(instance, assetRequirements),
        ContentType.VVEIntroModal =>
            new MapQContent_VVEIntroOutroModal(instance, AEventIntroOutroModal.Mode.Intro, assetRequirements),
        _ => new MapQContent_VVEIntroOutroModal(instance, AEventIntroOutroModal.Mode.Outro, assetRequirements),
    };
}
