using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What happens to bundles between one place of the game and the next.</summary>
public sealed class AssetSetTransition : DataAsset
{
    public const string kDefaultName = "DefaultChangeSceneTransition";

    [Authored] internal AssetSetLoader? m_AssetSetLoader;
    [Authored] internal AssetSetUnloader? m_AssetSetUnloader;

    private static Dictionary<string, AssetSetTransition> Transitions =>
        GameState.Of<Dictionary<string, AssetSetTransition>>();

    /// <summary>Null, with a warning, when nobody has written one of that name. A place can do without.</summary>
    public static AssetSetTransition? GetTransition(string transitionName)
    {
        if (Transitions.TryGetValue(transitionName, out var known))
            return known;
        // Where the game did not begin at its first scene, nobody has loaded them yet.
        var found = Runtime.Bundles.BuiltIn.Load<AssetSetTransition>(transitionName);
        if (found == null)
        {
            Log.Warning(Transitions.Count == 0
                ? "AssetSetTransition: no valid catalog"
                : $"AssetSetTransition: no defined transition for {transitionName}");
        }
        return found;
    }

    /// <param name="processDoneCallback">Whether all that it opens is open.</param>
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
}
