/*
 * Downloads the manifest from the controller's asset URL, one URL at a time, and tells the waiting
 * callers how it went. Load marks the URL as loading and passes OnLoadCompleted to the asset
 * manager as the callback. Completion ends the loading state, and only success marks the URL as
 * loaded, which DLCController requires before it opens the bundle queue.
 */
using Pellidor;

namespace Marrowick.Game;

/// <summary>Loads the bundle manifest.</summary>
public sealed class ManifestLoader(DLCController dlcController)
{
    private readonly List<LoadCompleteDelegate> m_LoadCompleteDelegates = [];
    private string m_LoadedURL = "";
    private string m_LoadingURL = "";

    public event Action<string>? OnLoadFailed;

    public bool IsLoaded => m_LoadedURL.Length > 0;

    public bool IsLoading => m_LoadingURL.Length > 0;

    /// <summary>Callers during a running load wait for its result.</summary>
    public void Load(LoadCompleteDelegate? loadCompleteDelegate = null)
    {
        var url = dlcController.AssetUrl;
        if (url.Length == 0 || IsLoading && m_LoadingURL != url)
        {
            DebugUtils.LogError(url.Length == 0
                ? "ManifestLoader.Load: Can't load manifest as an asset URL has not yet been setup "
                    + "in the DLC controller!"
                : $"ManifestLoader.Load: Requested to load manifest at URL '{url}' but already loading manifest at URL "
                    + $"'{m_LoadingURL}'! Only one URL is allowed to be in a loading state at any given time!");
            // A refused caller gets its answer at once and does not join the waiting list.
            loadCompleteDelegate?.Invoke(url, false);
            return;
        }
        if (loadCompleteDelegate is not null && !m_LoadCompleteDelegates.Contains(loadCompleteDelegate))
            m_LoadCompleteDelegates.Add(loadCompleteDelegate);
        if (IsLoading)
            return;
        // Set before the download starts, because OnLoadCompleted reads it to learn which URL has
        // finished.
        m_LoadingURL = url;
        BundleLoader.SetShippedBundleNames(
            AssetLoader.GetShippedBundleNames(SessionManager.Instance.ShippedAssets));
        dlcController.PellidorDLCSystems.AssetManager.DownloadManifest(url, OnLoadCompleted);
    }

    private void OnLoadCompleted(bool success)
    {
        var url = m_LoadingURL;
        m_LoadingURL = "";
        // A failure leaves m_LoadedURL alone, so an earlier success still counts as loaded.
        if (success)
            m_LoadedURL = url;
        else if (OnLoadFailed is null)
            DebugUtils.LogError($"ManifestLoader.OnLoadCompleted: Failed to load manifest at URL '{url}'!");

        // Copied and cleared before anyone is notified, so a listener that calls Load again waits
        // for the new download and does not disturb this loop.
        var waiting = m_LoadCompleteDelegates.ToArray();
        m_LoadCompleteDelegates.Clear();
        if (!success)
            InvokeUtils.ProtectedInvoke(OnLoadFailed, url);
        foreach (var listener in waiting)
            InvokeUtils.ProtectedInvoke(() => listener(url, success));
    }
}
