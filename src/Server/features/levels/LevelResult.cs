namespace Marrowick.Server;

/// <summary>What a shift has really brought.</summary>
/// <param name="Corrections">What its report said and cannot be, each in a few words.</param>
internal sealed record LevelResult(int Coins, int Hearts, int Served, ItemQuantity[] Loot, string[] Corrections)
{
    public ShiftDeeds Deeds { get; init; } = new();

    /// <param name="level">None when the game no longer has it.</param>
    public int PointsFor(LevelRules? level) => level?.Goal switch
    {
        "Coins" => Coins,
        "Hearts" => Hearts,
        "Customers" => Served,
        _ => 0,
    };
}
