namespace Marrowick.Server;

/// <summary>How a level is won and what ends it.</summary>
/// <param name="PreviousHighScore">-1 before the first shift, like the score without bonuses.</param>
/// <param name="StorePackages">The boosts that can be taken along, and then those that are bought in the shift.</param>
internal sealed record InitAnswer(
    WinCondition[] WinConditions,
    string EndCondition,
    int EndConditionTarget,
    int PreviousHighScore,
    int PreviousHighBaseScore,
    PackageAnswer[] StorePackages)
{
    /// <summary>Clothes that bring more points in this level of an event.</summary>
    public CharacterTable.Skin[]? EventSkinsToEquip { get; init; }

    /// <summary>Only for a level that was dealt after the story.</summary>
    public QuickPlaySession? InfinitePlaySession { get; init; }

    /// <summary>Before a level of any kind, or the chest is gone until the next.</summary>
    public TreasureStatus? VovadazTreasureStatus { get; init; }

    /// <summary>In a kitchen: what is paid twice today.</summary>
    public int? DailySpecial { get; init; }
}
