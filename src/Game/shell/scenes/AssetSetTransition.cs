using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What happens to bundles between one place of the game and the next.</summary>
public sealed class AssetSetTransition : DataAsset
{
    public const string kDefaultName = "DefaultChangeSceneTransition";

    [Authored] internal AssetSetLoader? m_AssetSetLoader;
    [Authored] internal AssetSetUnloader? m_AssetSetUnloader;

    /// <summary>Null, with a warning, when nobody has written one of that name. A place can do without.</summary>
    public static AssetSetTransition? GetTransition(string transitionName)
    {
        var transition = Runtime.Bundles.BuiltIn.Load<AssetSetTransition>(transitionName);
        if (transition == null)
            Log.Warning($"AssetSetTransition: no defined transition for {transitionName}");
        return transition;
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
}
