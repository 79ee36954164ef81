namespace Marrowick.Server;

[Saved("upgrades")]
internal sealed class UpgradeState
{
    /// <summary>Levels of upgraded dishes by id.</summary>
    public Dictionary<int, int> Supplies { get; set; } = [];

    /// <summary>Levels of upgraded stations by id.</summary>
    public Dictionary<int, int> Stations { get; set; } = [];

    /// <summary>Numbers of upgrades whose rewards were collected, by venue id.</summary>
    public Dictionary<int, List<int>> Milestones { get; set; } = [];

    public Dictionary<int, int> Of(UpgradeKind kind) => kind == UpgradeKind.Supply ? Supplies : Stations;
}
