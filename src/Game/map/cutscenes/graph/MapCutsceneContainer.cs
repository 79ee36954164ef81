namespace Marrowick.Game;

/// <summary>Reference to a cutscene, either direct or in a bundle, with the values to pass to it.</summary>
public sealed class MapCutsceneContainer
{
    public MapCutscene? cutscene;
    public string cutsceneBundleName = "";
    public string cutsceneAssetName = "";
    public List<RuntimeBinding> runtimeBindings = [];

    /// <summary>True when a cutscene is set, whether directly or in a bundle.</summary>
    public bool IsSet =>
        cutscene != null || !string.IsNullOrEmpty(cutsceneAssetName) && !string.IsNullOrEmpty(cutsceneBundleName);

    /// <summary>True when the cutscene can play without a download.</summary>
    public bool CouldPlayImmediately =>
        IsSet && (cutscene != null || DLCController.Instance.BundleQueue.IsDownloaded(cutsceneBundleName));
}
