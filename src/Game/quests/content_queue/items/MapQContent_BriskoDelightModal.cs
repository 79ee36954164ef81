namespace Marrowick.Game;

/// <summary>Hands out uncollected rewards of Otis's tasting board after its end.</summary>
public sealed class MapQContent_BriskoDelightModal()
    : AMapQContentScreen(ContentType.BriskoDelightModal, ScenePaths.kBriskoDelightCollectAllRewardScreen)
{
    private protected override IReadOnlyList<string> RequiredBundles { get; } = ["bundle_brisko_delight_scene"];

    public override bool Consume()
    {
        // May have been queued twice: at startup and when the board ended.
        if (BriskoDelightManager.Instance.GetReadyToClaimRewardCount() == 0)
            return false;
        SceneManager.Instance.PushScene(ScenePaths.kBriskoDelightCollectAllRewardScreen);
        return true;
    }
}
