using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Registers the transitions when the game starts, and the bundles that may be closed after each scene.
/// </summary>
public sealed class AssetSetTransitionCatalog : Component
{
    /// <summary>Never read. The references make the scene load these assets, which register themselves.</summary>
    [Authored] internal List<AssetSetTransition> m_Definitions = [];

    [Authored] internal List<ScenePopTransition> m_ScenePopAssetUnloaders = [];

    protected override void Created()
    {
        ScenePopTransition.Clear();
        foreach (var pop in m_ScenePopAssetUnloaders)
            ScenePopTransition.SetUnloader(pop.m_SceneName, pop.m_AssetSetUnloader);
    }

    public struct ScenePopTransition
    {
        [Authored] internal string m_SceneName;
        [Authored] internal AssetSetUnloader? m_AssetSetUnloader;

        private static UnloadersByScene PopTransitions => GameState.Of<UnloadersByScene>();

        /// <summary>Returns null for a scene that keeps its bundles.</summary>
        public static AssetSetUnloader? GetUnloader(string sceneName) => PopTransitions.GetValueOrDefault(sceneName);

        public static void SetUnloader(string sceneName, AssetSetUnloader? unloader) =>
            PopTransitions[sceneName] = unloader;

        public static void Clear() => PopTransitions.Clear();

        private sealed class UnloadersByScene : Dictionary<string, AssetSetUnloader?>;
    }
}
