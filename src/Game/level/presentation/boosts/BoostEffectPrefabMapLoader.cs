namespace Marrowick.Game;

/// <summary>
/// Loads the templates for boost effects on guests and tables, and keeps them until the scene changes.
/// </summary>
public sealed class BoostEffectPrefabMapLoader : ASingleton<BoostEffectPrefabMapLoader>
{
    private BoostEffectPrefabMap? m_EffectMap;

    /// <summary>Returns null and logs an error if the asset is missing.</summary>
    public static BoostEffectPrefabMap? Get() => Instance.Load();

    public static void Unload()
    {
        if (InstanceOrNull is { } loader)
            loader.m_EffectMap = null;
    }

    private BoostEffectPrefabMap? Load()
    {
        if (m_EffectMap != null)
            return m_EffectMap;
        SceneManager.Instance.BeforeChangeScene -= Unload;
        SceneManager.Instance.BeforeChangeScene += Unload;
        return m_EffectMap = DLCController.Instance.AssetLoader.LoadImmediately<BoostEffectPrefabMap>(
            AssetInBundle.kCustomerVisitedBoostPath, instantiateIfPrefab: false, failSilently: false);
    }
}
