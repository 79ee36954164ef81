namespace Marrowick.Game;

/// <summary>Shared functions for the level tables of stations and supplies.</summary>
internal static class UpgradeLevels
{
    /// <summary>Keyed by level number; later rows win.</summary>
    public static Dictionary<int, T> ToTable<T>(IEnumerable<T> rows) where T : AUpgradeLevel
    {
        var table = new Dictionary<int, T>();
        foreach (var row in rows)
            table[row.Level] = row;
        return table;
    }

    public static T? Highest<T>(IReadOnlyDictionary<int, T> levels) where T : AUpgradeLevel =>
        levels.Values.MaxBy(level => level.Level);

    public static int Base(AUpgradeLevel? first) => first is null || first.HasCost() ? 0 : 1;
}
