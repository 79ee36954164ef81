/*
 * Builds the scenes of the "settings" feature: settings and languages first, then privacy.
 */
namespace Marrowick.Content;

internal sealed class SettingsContent() : FeatureContent("settings")
{
    public override void Add(ContentBuild build)
    {
        new SettingsScenes(build).Add();
        new PrivacyScenes(build).Add();
    }
}
