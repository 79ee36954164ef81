namespace Marrowick.Game;

/// <summary>Shows Otis's tasting board to players who have just started a restaurant.</summary>
public sealed class MapQContent_BriskoDelightScreen()
    : AMapQContentScreen(ContentType.BriskoDelightScreen, ScenePaths.kBriskoDelightScreen)
{
    private const float TimeToNextTry = 0.1f;

    private protected override IReadOnlyList<string> RequiredBundles { get; } = ["bundle_brisko_delight_scene"];

    public override void Skip() => DelayedCallbackExecutor.Instance.Add(
        BriskoDelightManager.Instance.ShowBriskoDelightScreenForFirstMilestone, TimeToNextTry);

    public override bool Consume()
    {
        SceneManager.Instance.PushScene(ScenePaths.kBriskoDelightScreen);
        return true;
    }
}
