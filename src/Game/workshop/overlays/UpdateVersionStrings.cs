using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the versions of the game, its content and the server.</summary>
public sealed class UpdateVersionStrings : Component
{
    [Authored] internal Label appVersionText;
    [Authored] internal Label dlcVersionText;

    /// <summary>Hidden, because there is a single environment.</summary>
    [Authored] internal Label envVersionText;

    /// <summary>All versions in one line.</summary>
    [Authored] internal Label versionText;

    protected override void Created()
    {
        var game = LocalDevSettingsController.GetCurrentAppVersion();
        var content = LocalDevSettingsController.GetCurrentAssetBundleVersion(getShortVersion: true);
        var session = SessionManager.Instance;
        appVersionText.Text = $"Version: {game}";
        dlcVersionText.Text = $"DLC: {content}";
        SceneNodeView.SetActive(envVersionText, false);
        versionText.Text = $"{game}/{content}, s{session.ServerVersion}/{session.StaticDataVersion}";
    }
}
