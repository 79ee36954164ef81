namespace Marrowick.Game;

/// <summary>Which scene to play, at hand or in a bundle, and what to hand over to it.</summary>
public sealed class MapCutsceneContainer
{
    public MapCutscene? cutscene;
    public string cutsceneBundleName = "";
    public string cutsceneAssetName = "";
    public List<RuntimeBinding> runtimeBindings = [];

    /// <summary>Without a download first.</summary>
    public bool CouldPlayImmediately
    {
        get
        {
            if (cutscene != null)
                return true;
            return !string.IsNullOrEmpty(cutsceneAssetName) && !string.IsNullOrEmpty(cutsceneBundleName)
                && DLCController.Instance.BundleQueue.IsDownloaded(cutsceneBundleName);
        }
    }
}
