/*
 * Shows the developer settings and writes each change back at once. Started copies the current
 * values into the controls, applies the settings and works out which controls are usable. After
 * that the change handlers take over, many of them through Store, which saves the value, applies
 * the settings and updates the usable controls again. Settings itself lives in the shared
 * LocalDevSettingsController, so this view keeps no copy beyond what its controls display.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>View for the <see cref="LocalDevSettingsController"/>: content source and player identity.</summary>
public sealed partial class LocalDevSettingsView : Component
{
    /// <summary>Embedded text file that exists only in builds made on a build machine.</summary>
    private const string BuildMachineFile = "IPAddress";

    [Authored] internal Toggle UseEditorAssets = null!;
    [Authored] internal Toggle UseOverrideAssetServer = null!;
    [Authored] internal Toggle UseOverrideApiServer = null!;
    [Authored] internal Toggle UseLocalConfigFile = null!;
    [Authored] internal Toggle UseProxy = null!;
    [Authored] internal Toggle AllowLogColors = null!;
    [Authored] internal Dropdown AudioLoggingLevel = null!;
    [Authored] internal InputField OverrideAssetServerUrl = null!;
    [Authored] internal InputField ProxyUrl = null!;
    [Authored] internal InputField DefaultAssetServerUrl = null!;
    [Authored] internal InputField OverrideApiServerUrl = null!;
    [Authored] internal InputField DefaultApiServerUrl = null!;
    [Authored] internal InputField DefaultBundleVersion = null!;
    [Authored] internal InputField OverrideBundleVersion = null!;
    [Authored] internal InputField OverridePlayerId = null!;
    [Authored] internal Label PlayerIdText = null!;
    [Authored] internal Label OverrideDeviceIdText = null!;

    /// <summary>Buttons for assets, requests and proxy.</summary>
    [Authored] internal SceneObject[] BuildMachineButtons = [];

    /// <summary>
    /// Scene that Close pops. An authored value can replace the default where the view sits in
    /// another scene.
    /// </summary>
    [Authored] internal string SceneNameToClose = ScenePaths.kDevSettingsMenu.name!;

    private static LocalDevSettingsController Settings => LocalDevSettingsController.Instance;

    public void OnUseEditorAssetsChanged(bool isOn) => Store(Settings.SetUseEditorAssets, isOn);

    public void OnUseOverrideAssetServerChanged(bool isOn) => Store(Settings.SetUseOverrideAssetServer, isOn);

    public void OnUseOverrideApiServerChanged(bool isOn) => Store(Settings.SetUseOverrideApiServer, isOn);

    /// <summary>
    /// UpdateUsable does not read this toggle, so it is not called here.
    /// </summary>
    public void OnUseLocalConfigFileChanged(bool isOn)
    {
        Settings.SetUseLocalConfigFile(isOn);
        Settings.Apply();
    }

    public void OnUseProxyChanged(bool isOn) => Store(Settings.SetUseProxy, isOn);

    public void OnAllowLogColorsChanged(bool isOn) => Store(Settings.SetAllowLogColors, isOn);

    /// <summary>
    /// The number is the position in the dropdown, since Started sets Index from the same setting.
    /// Reordering the entries would change what a stored level means.
    /// </summary>
    public void OnAudioLoggingLevelChanged(int level) => Settings.SetAudioLoggingLevel(level);

    public void OnOverrideAssetServerUrlChanged(string text) => Store(Settings.SetOverrideAssetServerUrl, text);

    public void OnOverrideApiServerUrlChanged(string text) => Store(Settings.SetOverrideApiServerUrl, text);

    public void OnOverrideBundleVersionChanged(string text) => Store(Settings.SetBundleVersionOverride, text);

    public void OnProxyUrlChanged(string text) => Store(Settings.SetProxyUrl, text);

    public void Close() => SceneManager.Instance.PopScene(SceneNameToClose);

    protected override void Started()
    {
        // The toggle is fixed to off, so UpdateUsable treats the asset server as in use.
        UseEditorAssets.IsChecked = false;
        UseEditorAssets.IsInteractable = false;
        UseOverrideAssetServer.IsChecked = LocalDevSettingsController.IsStored(
            LocalDevSettingsController.kPPLocalUseOverrideAssetServer);
        UseOverrideApiServer.IsChecked = LocalDevSettingsController.IsStored(
            LocalDevSettingsController.kPPLocalUseOverrideApiServer);
        UseLocalConfigFile.IsChecked = LocalDevSettingsController.IsStored(
            LocalDevSettingsController.kPPLocalUseLocalConfigFile);
        UseProxy.IsChecked = Settings.GetUseProxy();
        AllowLogColors.IsChecked = Settings.GetAllowLogColors();
        AudioLoggingLevel.Index = Settings.GetAudioLoggingLevel();
        OverrideAssetServerUrl.Text = Settings.GetOverrideAssetServerUrl();
        ProxyUrl.Text = Settings.GetProxyUrl();
        DefaultAssetServerUrl.Text = Settings.GetDefaultAssetServerUrl();
        OverrideApiServerUrl.Text = Settings.GetOverrideApiServerUrl();
        DefaultApiServerUrl.Text = Settings.GetDefaultApiServerUrl();
        DefaultBundleVersion.Text = LocalDevSettingsController.GetDefaultBundleVersion();
        OverrideBundleVersion.Text = Settings.GetBundleVersionOverride();
        PlayerIdText.Text = $"Player Id: {LocalSaveManager.Instance.GetPlayerId()}";
        ShowDeviceId();
        Settings.Apply();
        // Needs the toggles set above. Run earlier, it would judge their authored states instead
        // of the stored ones.
        UpdateUsable();
        // The buttons are active only when the build contains the marker file.
        SceneNodeView.SetActive(BuildMachineButtons, Runtime.Bundles.BuiltIn.Contains(BuildMachineFile));
    }

    /// <summary>
    /// The setter runs first, because Apply has to work with the new value. The usable controls
    /// come last, since a changed toggle may open or lock an address field.
    /// </summary>
    private void Store<T>(Action<T> setter, T value)
    {
        setter(value);
        Settings.Apply();
        UpdateUsable();
    }

    private void UpdateUsable()
    {
        // The asset address needs two conditions: editor assets off and the override toggle on.
        // With the override off, its toggle stays usable but the address field is locked. The API
        // address and the proxy address depend only on their own toggles.
        var usesServer = !UseEditorAssets.IsChecked;
        UseOverrideAssetServer.IsInteractable = OverrideBundleVersion.IsInteractable = usesServer;
        OverrideAssetServerUrl.IsInteractable = usesServer && UseOverrideAssetServer.IsChecked;
        OverrideApiServerUrl.IsInteractable = UseOverrideApiServer.IsChecked;
        ProxyUrl.IsInteractable = UseProxy.IsChecked;
    }

    private void ShowDeviceId() => OverrideDeviceIdText.Text = $"Override Device Id: {Settings.GetOverrideDeviceId()}";
}
