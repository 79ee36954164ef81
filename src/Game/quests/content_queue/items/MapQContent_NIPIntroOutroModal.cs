namespace Marrowick.Game;

/// <summary>Shows the intro or outro of an event that has a place in town.</summary>
public sealed class MapQContent_NIPIntroOutroModal(
    LTEventInstance instance, AEventIntroOutroModal.Mode mode, AssetRequirementSet? assetRequirements)
    : AMapQContentScreen(
        mode == AEventIntroOutroModal.Mode.Intro ? ContentType.NIPIntroModal : ContentType.NIPOutroModal,
        ScenePaths.kNIPIntroOutroModal)
{
    public LTEventInstance EventInstance => instance;

    private protected override bool IsResult => mode == AEventIntroOutroModal.Mode.Outro;

    private protected override bool NeedsBareMap => true;

    public override bool Consume()
    {
        var window = mode == AEventIntroOutroModal.Mode.Intro
            ? ViewedItemType_IntId.NIPEventInstance_Intro
            : ViewedItemType_IntId.NIPEventInstance_Outro;
        // The player may have opened it in the meantime.
        if (ViewedItemManager.Instance.IsViewed(window, instance.instanceId))
            return false;
        NIPIntroOutroModal.Show(mode, instance, null);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(assetRequirements);
}
