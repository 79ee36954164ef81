namespace Marrowick.Game;

/// <summary>Keeps the map of what guests and tables show of boosts, until the scene changes.</summary>
public sealed class BoostEffectPrefabMapLoader : ASingleton<BoostEffectPrefabMapLoader>
{
    private BoostEffectPrefabMap? m_EffectMap;

    /// <summary>Null, and reported, when there is none.</summary>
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
