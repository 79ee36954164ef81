using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loads an authored configuration from a bundle. Retries on each access until it succeeds, as the bundle may be loaded
/// later.
/// </summary>
public abstract class AConfigLoader<TSelf, TConfig> : ASingleton<TSelf>
    where TSelf : AConfigLoader<TSelf, TConfig>, new()
    where TConfig : DataAsset
{
    private readonly AssetPath m_ConfigPath;
    private TConfig? m_Config;

    protected AConfigLoader(AssetPath configPath)
    {
        m_ConfigPath = configPath;
        TryLoadConfig();
    }

    /// <summary>Null until it is loaded.</summary>
    protected TConfig? Config => TryLoadConfig() ? m_Config : null;

    public bool TryLoadConfig() => DLCController.Instance.AssetLoader.TryLoadImmediately(ref m_Config, m_ConfigPath);
}
