namespace Marrowick.Game;

/// <summary>Greets the player in a run of a venue event, or takes leave of it. Whoever has not been taught waits.</summary>
public sealed class MapQContent_VVEIntroOutroModal(
    LTEventInstance instance, AEventIntroOutroModal.Mode mode, AssetRequirementSet? assetRequirements)
    : AMapQContentModal(
        mode == AEventIntroOutroModal.Mode.Intro ? ContentType.VVEIntroModal : ContentType.VVEOutroModal,
        ScenePaths.kVVEIntroOutroModal)
{
    public LTEventInstance EventInstance => instance;

    private protected override bool NeedsBareMap => true;

    public override bool CanConsume() =>
        base.CanConsume()
        && !TutorialUtils.IsTutorialActive()
        && !MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.TriggerVVETutorial);

    public override bool Consume()
    {
        m_IsActive = true;
        VVEIntroOutroModal.Show(mode, instance, null);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(assetRequirements);
}
