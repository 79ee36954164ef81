/*
 * Carries out the buttons of the settings view that clear data, change the player or device
 * identity, or pick a server. Identity changes are written first and followed by a forced restart,
 * so that the game starts with the new values. The server buttons go through UseOwnServer, which
 * uses the same field and handler as an address typed by hand; of these, only the production
 * button restarts as well.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Restarts the game, and resets the server address.</remarks>
public sealed partial class LocalDevSettingsView
{
    /// <summary>Objects from bundles lose their textures until the game restarts.</summary>
    public void ClearCache()
    {
        // ToArray copies the selection first, because closing a bundle may change the collection
        // being enumerated. The bundle named by WorkshopPanels is left open.
        foreach (var bundle in Runtime.Bundles.All.Where(static bundle => bundle.Name != WorkshopPanels.Bundle).ToArray())
            DLCController.Instance.BundleQueue.ForceClose(bundle.Name, unloadAllAssets: true);
        Runtime.BundleCache.Clear();
    }

    public void ResetPlayerId()
    {
        LocalSaveManager.Instance.DEBUG_Clear();
        LocalSaveManager.Instance.SetPlayerId("");
        PlayerIdText.Text = "Player Id: Restart App for a new Player Id.";
        SessionManager.Instance.ForceRestartGame();
    }

    public void SetOverridePlayerId()
    {
        // Unlike ResetPlayerId, this does not call DEBUG_Clear on the local save first.
        LocalSaveManager.Instance.SetPlayerId(OverridePlayerId.Text);
        SessionManager.Instance.ForceRestartGame();
    }

    public void DeletePreferences()
    {
        // Read before DeleteAll removes it and written back afterwards, so this one choice
        // survives.
        var usesEditorAssets =
            LocalDevSettingsController.IsStored(LocalDevSettingsController.kPPLocalUseEditorAssets);
        Runtime.Preferences.DeleteAll();
        Settings.SetUseEditorAssets(usesEditorAssets);
        SceneUtils.DisplaySystemGenericMessagePopup(
            "Preferences deleted", "All preferences are deleted. The app needs a restart.");
    }

    public void OnDevServerButton() => UseOwnServer();

    public void OnDevTimeShiftServerButton() => UseOwnServer();

    public void OnContentServerButton() => UseOwnServer();

    public void OnContentTimeShiftServerButton() => UseOwnServer();

    public void OnContentTimeShift30DaysServerButton() => UseOwnServer();

    public void OnContentTimeShift60DaysServerButton() => UseOwnServer();

    public void OnEdgeServerButton() => UseOwnServer();

    public void OnLocalServerButton() => UseOwnServer();

    public void OnStageServerButton() => UseOwnServer();

    public void OnProdServerButton()
    {
        UseOwnServer();
        SessionManager.Instance.ForceRestartGame();
    }

    public void GenerateNewDeviceId()
    {
        Settings.SetOverrideDeviceId($"{Guid.NewGuid()}");
        ShowDeviceId();
        SessionManager.Instance.ForceRestartGame();
    }

    /// <summary>Selects the only available server.</summary>
    private void UseOwnServer()
    {
        OverrideApiServerUrl.Text = LocalDevSettingsController.kProdApiUrl;
        // Called directly, so the address is stored and applied whether or not setting the text
        // raises a change event.
        OnOverrideApiServerUrlChanged(LocalDevSettingsController.kProdApiUrl);
        UseOverrideApiServer.IsChecked = true;
    }
}
