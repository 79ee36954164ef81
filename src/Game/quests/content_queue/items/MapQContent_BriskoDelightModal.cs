namespace Marrowick.Game;

/// <summary>Hands out what the player has not collected in time from Otis's tasting board.</summary>
public sealed class MapQContent_BriskoDelightModal()
    : AMapQContentScreen(ContentType.BriskoDelightModal, ScenePaths.kBriskoDelightCollectAllRewardScreen)
{
    private protected override IReadOnlyList<string> RequiredBundles { get; } = ["bundle_brisko_delight_scene"];

    public override bool Consume()
    {
        // It may have been announced twice: at the start, and when the board's time was up.
        if (BriskoDelightManager.Instance.GetReadyToClaimRewardCount() == 0)
            return false;
        PlacementUtils.CountInFreeLane(Now);
        SceneManager.Instance.PushScene(ScenePaths.kBriskoDelightCollectAllRewardScreen);
        return true;
    }
}
