namespace Marrowick.Game;

/// <summary>Which scene to play, at hand or in a bundle, and what to hand over to it.</summary>
public sealed class MapCutsceneContainer
{
    public MapCutscene? cutscene;
    public string cutsceneBundleName = "";
    public string cutsceneAssetName = "";
    public List<RuntimeBinding> runtimeBindings = [];

    /// <summary>There is something to play, wherever it lies.</summary>
    public bool IsSet =>
        cutscene != null || !string.IsNullOrEmpty(cutsceneAssetName) && !string.IsNullOrEmpty(cutsceneBundleName);

    /// <summary>Without a download first.</summary>
    public bool CouldPlayImmediately =>
        IsSet && (cutscene != null || DLCController.Instance.BundleQueue.IsDownloaded(cutsceneBundleName));
}
