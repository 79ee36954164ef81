namespace Marrowick.Server;

/// <summary>What a shift has really brought.</summary>
/// <param name="Corrections">What its report said and cannot be, each in a few words.</param>
internal sealed record LevelResult(int Coins, int Hearts, int Served, ItemQuantity[] Loot, string[] Corrections)
{
    public ShiftDeeds Deeds { get; init; } = new();

    /// <summary>What it is worth in an event; 0 elsewhere.</summary>
    public int ProjectPoints { get; init; }

    /// <param name="goal">The type of a <see cref="WinCondition"/>.</param>
    public int PointsFor(string? goal) => goal switch
    {
        "Coins" => Coins,
        "Hearts" => Hearts,
        "Customers" => Served,
        "ProjectPoints" => ProjectPoints,
        _ => 0,
    };
}
