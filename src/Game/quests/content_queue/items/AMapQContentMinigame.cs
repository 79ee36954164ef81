namespace Marrowick.Game;

/// <summary>
/// Windows about mini-games wait until nothing else is there, and nobody teaches anything. When enough has come up at this
/// return they wait for another one.
/// </summary>
public abstract class AMapQContentMinigame(AssetPath scene, AssetRequirementSet? m_MinigamesAssetRequirements)
    : AMapQContentModal(ContentType.MiniGamesIntroModal, scene)
{
    private readonly AssetRequirementSet? m_AllAssetRequirements =
        AssetRequirementSet.GetInstance(AssetRequirementNames.kAllMapBackgrounds);

    private protected override bool NeedsBareMap => true;

    public override bool CanConsume() =>
        base.CanConsume() && !TutorialManager.Instance.InTutorialMode && MapContentQueue.ArePlacementsDone;

    private protected override bool AreAssetsLoaded() =>
        IsLoaded(m_MinigamesAssetRequirements) && AssetRequirementSet.VerifyLoaded(m_AllAssetRequirements);

    /// <summary>Whether another one about the same is shown or waits.</summary>
    private protected bool HasTwin<T>(Predicate<T> isSame) where T : AMapQContentMinigame =>
        MapContentQueue.HasActiveOrUpcomingContent(
            other => other.content is T item && !ReferenceEquals(item, this) && isSame(item));
}
