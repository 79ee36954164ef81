namespace Marrowick.Game;

/// <summary>
/// Window about a mini-game. It waits until no other popup or tutorial is active. After a number of popups, it waits
/// for the next return to town.
/// </summary>
public abstract class AMapQContentMinigame(AssetPath scene, AssetRequirementSet? m_MinigamesAssetRequirements)
    : AMapQContentModal(ContentType.MiniGamesIntroModal, scene)
{
    private readonly AssetRequirementSet? m_AllAssetRequirements =
        AssetRequirementSet.GetInstance(AssetRequirementNames.kAllMapBackgrounds);

    /// <summary>Whether windows with a placement come first.</summary>
    private protected virtual bool LetsOthersPass => true;

    private protected override bool NeedsBareMap => true;

    public override bool CanConsume() =>
        base.CanConsume() && !TutorialManager.Instance.InTutorialMode
        && (!LetsOthersPass || MapContentQueue.ArePlacementsDone && MapContentQueue.News.IsArrival);

    private protected override bool AreAssetsLoaded() =>
        IsLoaded(m_MinigamesAssetRequirements) && AssetRequirementSet.VerifyLoaded(m_AllAssetRequirements);

    /// <summary>Returns whether a popup with the same subject is shown or waiting.</summary>
    private protected bool HasTwin<T>(Predicate<T> isSame) where T : AMapQContentMinigame =>
        MapContentQueue.HasActiveOrUpcomingContent(
            other => other.content is T item && !ReferenceEquals(item, this) && isSame(item));
}
