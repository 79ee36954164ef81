/*
 * Builds the page of server settings, which a button of CheatsServicesPart opens by the same scene
 * path. Add puts one LocalDevSettingsView on the screen object and hands it to AddServers and
 * AddPlayer, which fill its fields and bind its methods; the settings of the machine follow in Add
 * itself. The page only makes and connects controls, and what a change does is up to the view.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class LocalDevSettingsScene() : ToolScene(ScenePaths.kDevSettingsMenu.name!, "Server settings")
{
    /// <summary>
    /// Has to be a constant, because the local function Shown in AddServers uses it as the default
    /// of a parameter.
    /// </summary>
    private const float Wide = 560;

    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<LocalDevSettingsView>();
        page.ToolScreen.Closing.Calls(view, static v => v.Close);
        // The view must exist before these two calls, as both write to its fields. Their order is
        // also the order of the sections on the page.
        AddServers(page, view);
        AddPlayer(page, view);

        page.Caption("On this machine");
        page.Button("Clear cache").Clicked.Calls(view, static v => v.ClearCache);
        page.Button("Delete preferences", 330).Clicked.Calls(view, static v => v.DeletePreferences);
        view.AllowLogColors = page.Toggle("Colours in the log");
        view.AllowLogColors.Changed.Calls(view, static v => v.OnAllowLogColorsChanged);
        // The choices run from no sounds to all of them. A new one in the middle would move the
        // positions of those after it, so the handler has to be checked along with this list.
        view.AudioLoggingLevel = page.Dropdown(
            "Log of sounds", 330, "No sounds in the log", "A few sounds", "Starts and stops", "All sounds");
        view.AudioLoggingLevel.Changed.Calls(view, static v => v.OnAudioLoggingLevelChanged);
        // The view gets the scene objects of these three as one list, and no clicks are bound to
        // them here.
        view.BuildMachineButtons =
        [
            page.Button("Assets (idle)").SceneObject,
            page.Button("Calls (idle)").SceneObject,
            page.Button("Proxy (idle)").SceneObject,
        ];
    }

    /// <summary>
    /// Content and calls follow the same pattern: a toggle chooses another source, an input beside
    /// it takes the address, and both report each change to the view. The usual values stand in
    /// fields that can't be edited.
    /// </summary>
    private static void AddServers(ToolPage page, LocalDevSettingsView view)
    {
        page.Caption("Content");
        view.UseEditorAssets = page.Toggle("From the editor (idle)", 400);
        view.UseEditorAssets.Changed.Calls(view, static v => v.OnUseEditorAssetsChanged);
        view.DefaultAssetServerUrl = Shown("Its address");
        view.DefaultBundleVersion = Shown("Its version", 280);
        page.NewLine();
        view.UseOverrideAssetServer = page.Toggle("From elsewhere (idle)", 400);
        view.UseOverrideAssetServer.Changed.Calls(view, static v => v.OnUseOverrideAssetServerChanged);
        view.OverrideAssetServerUrl = page.Input("Another address", Wide);
        view.OverrideAssetServerUrl.Changed.Calls(view, static v => v.OnOverrideAssetServerUrlChanged);
        view.OverrideBundleVersion = page.Input("Another version");
        view.OverrideBundleVersion.Changed.Calls(view, static v => v.OnOverrideBundleVersionChanged);

        page.Caption("Calls");
        view.UseOverrideApiServer = page.Toggle("To another server (idle)", 400);
        view.UseOverrideApiServer.Changed.Calls(view, static v => v.OnUseOverrideApiServerChanged);
        view.OverrideApiServerUrl = page.Input("Another server", Wide);
        view.OverrideApiServerUrl.Changed.Calls(view, static v => v.OnOverrideApiServerUrlChanged);
        view.DefaultApiServerUrl = Shown("The usual server", 440);
        page.NewLine();
        view.UseProxy = page.Toggle("By a proxy (idle)", 400);
        view.UseProxy.Changed.Calls(view, static v => v.OnUseProxyChanged);
        view.ProxyUrl = page.Input("Proxy", Wide);
        view.ProxyUrl.Changed.Calls(view, static v => v.OnProxyUrlChanged);
        view.UseLocalConfigFile = page.Toggle("Answered by files (idle)", 400);
        view.UseLocalConfigFile.Changed.Calls(view, static v => v.OnUseLocalConfigFileChanged);
        page.NewLine();
        // Each server has its own handler without an argument, so the caption is only for the
        // reader and may change freely. A new server needs a new method in the view as well.
        Server("Dev").Clicked.Calls(view, static v => v.OnDevServerButton);
        Server("Dev, time shift").Clicked.Calls(view, static v => v.OnDevTimeShiftServerButton);
        Server("Content").Clicked.Calls(view, static v => v.OnContentServerButton);
        Server("Content, time shift").Clicked.Calls(view, static v => v.OnContentTimeShiftServerButton);
        Server("Content, 30 days").Clicked.Calls(view, static v => v.OnContentTimeShift30DaysServerButton);
        Server("Content, 60 days").Clicked.Calls(view, static v => v.OnContentTimeShift60DaysServerButton);
        Server("Edge").Clicked.Calls(view, static v => v.OnEdgeServerButton);
        Server("Local").Clicked.Calls(view, static v => v.OnLocalServerButton);
        Server("Stage").Clicked.Calls(view, static v => v.OnStageServerButton);
        Server("Prod").Clicked.Calls(view, static v => v.OnProdServerButton);

        // Gives all servers the same width and returns the button, so that the click can be bound
        // in the same line.
        ButtonAdv Server(string name) => page.Button(name, 270);

        // Makes an input that only displays: it can't be edited by hand, so no handler is bound,
        // and the view holds it in a field. The width is 560 unless the caller gives another, such
        // as 280 for the version.
        InputField Shown(string name, float width = Wide)
        {
            var field = page.Input(name, width);
            field.IsInteractable = false;
            return field;
        }
    }

    private static void AddPlayer(ToolPage page, LocalDevSettingsView view)
    {
        page.Caption("Player and device");
        view.PlayerIdText = page.Text("Player Id:", 900);
        page.Button("Reset player id").Clicked.Calls(view, static v => v.ResetPlayerId);
        page.NewLine();
        // Typing here calls nothing, unlike the addresses above. The view is called only when the
        // button beside it is pressed, so a half-typed id is not reported.
        view.OverridePlayerId = page.Input("Another player id", Wide);
        page.Button("Be that player").Clicked.Calls(view, static v => v.SetOverridePlayerId);
        page.NewLine();
        // The device id is a plain text and not an input: it can't be typed, and the button below
        // asks the view for a new one.
        view.OverrideDeviceIdText = page.Text("Override Device Id:", 900);
        page.Button("New device id").Clicked.Calls(view, static v => v.GenerateNewDeviceId);
    }
}
