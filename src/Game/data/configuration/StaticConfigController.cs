namespace Marrowick.Game;

/// <summary>
/// Configuration of the current session: the download merged with the player's overrides. Lookups of unknown ids or
/// names return null or an empty result without reporting an error.
/// </summary>
public sealed partial class StaticConfigController
    : ASingleton<StaticConfigController>, IFeatureUnlockConfig, IVenuesConfig
{
    /// <summary>Category of the town hall in the town's catalogue.</summary>
    public const int s_TownHallCategoryId = 1;

    private static readonly Type[] s_OmitClassesFromStackTrace = [typeof(StaticConfigController)];

    private StaticConfig? m_BaseConfig;

    /// <summary>Overrides that arrived before the download.</summary>
    private StaticConfig? m_Overrides;

    private bool m_ResetInProgress;

    /// <summary>Raised after each download, but not after later overrides.</summary>
    public event Action? OnLoaded;

    /// <summary>Source of all lookups.</summary>
    public StaticConfig? Config { get; private set; }

    public bool IsConfigLoaded { get; set; }

    /// <summary>Applies the download. If it throws, the previous state is unchanged.</summary>
    public void Init(StaticConfigResponse configResponse)
    {
        var config = configResponse.Config!;
        if (config.venues.Count == 0)
            DebugUtils.LogError("Static config contains no venues. Possibly a server error occurred?");
        Process(config, m_Overrides);
        m_BaseConfig = config;
        m_Overrides = null;
        InitComplete();
    }

    /// <summary>Sets the player's overrides; null to use the download alone.</summary>
    public void SetOverrides(StaticConfig? overrides)
    {
        if (m_BaseConfig is null)
            m_Overrides = overrides;
        else if (overrides is not null || Config != m_BaseConfig)
            Process(m_BaseConfig, overrides);
    }

    public void InitComplete()
    {
        IsConfigLoaded = true;
        m_ResetInProgress = false;
        InvokeUtils.ProtectedInvoke(OnLoaded);
    }

    public void Reset()
    {
        m_BaseConfig = null;
        m_Overrides = null;
        Config = null;
        IsConfigLoaded = false;
        m_ResetInProgress = true;
    }

    /// <summary>
    /// Returns whether a configuration is loaded. Reports access before that, except during a restart.
    /// </summary>
    public bool EnsureValid()
    {
        if (Config is not null)
            return true;
        if (m_ResetInProgress)
            return false;
        DebugUtils.LogError(
            "StaticConfigController.IsValidElseLogError: Called before config was loaded or after it was destroyed!",
            omitClassesFromStackTrace: s_OmitClassesFromStackTrace);
        return false;
    }

    public override string ToString() =>
        Config is null
            ? "StaticConfigController(config=)"
            : $"StaticConfigController ids [{string.Join(", ", Config.venues.Keys)}]";

    private void Process(StaticConfig config, StaticConfig? overrides)
    {
        var processed = overrides is null ? config : new StaticConfig(config, overrides);
        processed.DoPostProcessing();
        Config = processed;
        // The selection still refers to records of the previous configuration.
        LevelSelectionController.InstanceOrNull?.SelectAnew();
    }

    private TRecord? Find<TKey, TRecord>(TKey key, Func<StaticConfig, Dictionary<TKey, TRecord>> table)
        where TKey : notnull
        where TRecord : class =>
        EnsureValid() ? table(Config!).GetValueOrDefault(key) : null;

    private IReadOnlyCollection<TRecord> All<TRecord>(Func<StaticConfig, Dictionary<int, TRecord>> table) =>
        EnsureValid() ? table(Config!).Values : [];
}
