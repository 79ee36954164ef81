/*
 * Pushes the preview scene for a new episode from the map queue. Consume repeats the static check,
 * because the active episode config or the dashboard's wish to show the preview may have gone
 * while the entry waited; it then returns false and pushes nothing.
 */
namespace Marrowick.Game;

/// <summary>Announces a new episode.</summary>
public sealed class MapQContent_SecretMenuPreviewModal()
    : AMapQContentScreen(ContentType.SecretMenuPreviewModal, ScenePaths.kSecretMenuPreviewModal)
{
    private protected override IReadOnlyList<string> RequiredBundles { get; } =
        ["bundle_secret_menu_scenes", "bundle_secret_menu_ui"];

    private protected override bool NeedsBareMap => true;

    public static bool CanShowPreviewModal() =>
        StaticConfigController.Instance.GetFirstActiveEpisodeConfig() is not null
        && DashboardManager.Instance.ShouldShowSecretMenuPreview();

    public override bool Consume()
    {
        if (!CanShowPreviewModal())
            return false;
        SceneManager.Instance.PushScene(ScenePaths.kSecretMenuPreviewModal);
        return true;
    }
}
