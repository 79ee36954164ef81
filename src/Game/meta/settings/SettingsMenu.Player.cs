using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who plays, which version, and the way to the deletion of the player.</summary>
public sealed partial class SettingsMenu
{
    [Authored] internal Label? m_PlayerIdLabel1;
    [Authored] internal Label? m_BuildVersionLabel;

    public void OnDeleteAccountPressed() => Open(ScenePaths.kDeleteAccountModal);

    protected override void Created()
    {
        if (m_PlayerIdLabel1 != null)
            m_PlayerIdLabel1.Text =
                $"{StringManager.Instance.GetString("SettingsMenu:PlayerId:Prefix")} {LocalSaveManager.Instance.PlayerId}";
        if (m_BuildVersionLabel != null)
            m_BuildVersionLabel.Text = DescribeVersion();
    }

    /// <summary>Those of the game, its assets, the server and the configuration.</summary>
    private static string DescribeVersion()
    {
        var session = SessionManager.Instance;
        return $"{LocalDevSettingsController.GetCurrentAppVersion()}/"
            + $"{LocalDevSettingsController.GetCurrentAssetBundleVersion(getShortVersion: true)}, "
            + $"s{session.ServerVersion}/{session.StaticDataVersion}";
    }
}
