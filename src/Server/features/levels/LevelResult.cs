namespace Marrowick.Server;

/// <summary>Verified result of a shift.</summary>
/// <param name="Corrections">Short descriptions of impossible values in the report.</param>
internal sealed record LevelResult(int Coins, int Hearts, int Served, ItemQuantity[] Loot, string[] Corrections)
{
    public ShiftDeeds Deeds { get; init; } = new();

    /// <summary>Score for an event; 0 elsewhere.</summary>
    public int ProjectPoints { get; init; }

    /// <param name="goal">Type of a <see cref="WinCondition"/>.</param>
    public int PointsFor(string? goal) => goal switch
    {
        "Coins" => Coins,
        "Hearts" => Hearts,
        "Customers" => Served,
        "ProjectPoints" => ProjectPoints,
        _ => 0,
    };
}
