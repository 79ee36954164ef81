using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bundles to close and open when the player moves from one place to another.</summary>
public sealed class AssetSetTransition : DataAsset
{
    public const string kDefaultName = "DefaultChangeSceneTransition";

    [Authored] internal AssetSetLoader? m_AssetSetLoader;
    [Authored] internal AssetSetUnloader? m_AssetSetUnloader;

    private static TransitionsByName Transitions => GameState.Of<TransitionsByName>();

    /// <summary>Returns null and logs a warning when it does not exist, as transitions are optional.</summary>
    public static AssetSetTransition? GetTransition(string transitionName)
    {
        if (Transitions.TryGetValue(transitionName, out var known))
            return known;
        // Load it now if the game was not started from its first scene.
        var found = Runtime.Bundles.BuiltIn.Load<AssetSetTransition>(transitionName);
        if (found == null)
        {
            Log.Warning(Transitions.Count == 0
                ? "AssetSetTransition: no valid catalog"
                : $"AssetSetTransition: no defined transition for {transitionName}");
        }
        return found;
    }

    /// <param name="processDoneCallback">Receives whether all bundles were opened.</param>
    public void Process(Action<bool> processDoneCallback)
    {
        if (LowMemoryUtils.InLowMemoryMode && m_AssetSetUnloader != null)
            m_AssetSetUnloader.Unload();
        if (m_AssetSetLoader == null)
            InvokeUtils.ProtectedInvoke(processDoneCallback, true);
        else
            m_AssetSetLoader.Load(processDoneCallback);
    }

    protected override void Loaded() => Transitions[Name] = this;

    private sealed class TransitionsByName : Dictionary<string, AssetSetTransition>;
}
