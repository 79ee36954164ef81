namespace Marrowick.Server;

[Saved("upgrades")]
internal sealed class UpgradeState
{
    /// <summary>The levels of dishes that the player has improved, by their ids.</summary>
    public Dictionary<int, int> Supplies { get; set; } = [];

    /// <summary>The same for stations.</summary>
    public Dictionary<int, int> Stations { get; set; } = [];

    /// <summary>By venue, the numbers of upgrades whose rewards were collected.</summary>
    public Dictionary<int, List<int>> Milestones { get; set; } = [];

    public Dictionary<int, int> Of(UpgradeKind kind) => kind == UpgradeKind.Supply ? Supplies : Stations;
}
