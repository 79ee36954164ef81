namespace Marrowick.Game;

/// <summary>Holds the configuration of the running session and answers every question about it.</summary>
public sealed partial class StaticConfigController
    : ASingleton<StaticConfigController>, IFeatureUnlockConfig, IVenuesConfig
{
    /// <summary>The town hall's heading in the town's catalogue.</summary>
    public const int s_TownHallCategoryId = 1;

    /// <summary>After each new download, not after later overrides.</summary>
    public event Action? OnLoaded;

    public StaticConfig? Config { get; private set; }

    public bool IsConfigLoaded { get; set; }

    public void AddVenues(List<Venue> outVenues) { }

    public Venue? GetVenueById(int id) => null;

    public Level? GetLevelById(LevelPath path) => null;

    public void OverrideLevel(Level levelOverride) { }

    public FeatureUnlock? GetFeatureUnlockById(int id) => null;
}
