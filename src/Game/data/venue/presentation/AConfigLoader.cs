using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Has one authored configuration out of a bundle. Each question tries to load it again while it is missing, because
/// the bundle may come later than the question.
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

    /// <summary>Null while it is missing.</summary>
    protected TConfig? Config => TryLoadConfig() ? m_Config : null;

    public bool TryLoadConfig() => DLCController.Instance.AssetLoader.TryLoadImmediately(ref m_Config, m_ConfigPath);
}
