namespace Marrowick.Game;

/// <summary>
/// Shows the intro or outro of a venue event. Waits until the tutorial about venue events is completed.
/// </summary>
public sealed class MapQContent_VVEIntroOutroModal(
    LTEventInstance instance, AEventIntroOutroModal.Mode mode, AssetRequirementSet? assetRequirements)
    : AMapQContentModal(
        mode == AEventIntroOutroModal.Mode.Intro ? ContentType.VVEIntroModal : ContentType.VVEOutroModal,
        ScenePaths.kVVEIntroOutroModal)
{
    public LTEventInstance EventInstance => instance;

    private protected override bool IsResult => mode == AEventIntroOutroModal.Mode.Outro;

    private protected override bool NeedsBareMap => true;

    public override bool CanConsume() =>
        base.CanConsume()
        && !TutorialUtils.IsTutorialActive()
        && !MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.TriggerVVETutorial);

    public override bool Consume()
    {
        var window = mode == AEventIntroOutroModal.Mode.Intro
            ? ViewedItemType_IntId.VVEEventInstance_Intro
            : ViewedItemType_IntId.VVEEventInstance_Outro;
        // The player may have opened it in the meantime.
        if (ViewedItemManager.Instance.IsViewed(window, instance.instanceId))
            return false;
        m_IsActive = true;
        VVEIntroOutroModal.Show(mode, instance, null);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(assetRequirements);
}
