namespace Marrowick.Game;

/// <summary>
/// Holds the configuration of the running session and answers every question about it: the download, with the player's
/// overrides laid over it. An id or name that it lacks is no error: the answer is nothing.
/// </summary>
public sealed partial class StaticConfigController
    : ASingleton<StaticConfigController>, IFeatureUnlockConfig, IVenuesConfig
{
    /// <summary>The town hall's heading in the town's catalogue.</summary>
    public const int s_TownHallCategoryId = 1;

    private static readonly Type[] s_OmitClassesFromStackTrace = [typeof(StaticConfigController)];

    private StaticConfig? m_BaseConfig;

    /// <summary>Those that came before the download; it takes them in.</summary>
    private StaticConfig? m_Overrides;

    private bool m_ResetInProgress;

    /// <summary>After each download, not after later overrides.</summary>
    public event Action? OnLoaded;

    /// <summary>What all lookups read.</summary>
    public StaticConfig? Config { get; private set; }

    public bool IsConfigLoaded { get; set; }

    /// <summary>Takes in the download. What it throws leaves everything as it was.</summary>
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

    /// <summary>The player's own rows; without any, the download counts as it is.</summary>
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

    /// <summary>Whether there is a configuration to ask. Asking too early is told, but not during a restart.</summary>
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
        // What the player has selected are records of the configuration before.
        LevelSelectionController.InstanceOrNull?.SelectAnew();
    }

    private TRecord? Find<TKey, TRecord>(TKey key, Func<StaticConfig, Dictionary<TKey, TRecord>> table)
        where TKey : notnull
        where TRecord : class =>
        EnsureValid() ? table(Config!).GetValueOrDefault(key) : null;

    private IReadOnlyCollection<TRecord> All<TRecord>(Func<StaticConfig, Dictionary<int, TRecord>> table) =>
        EnsureValid() ? table(Config!).Values : [];
}
