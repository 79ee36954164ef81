namespace Marrowick.Server;

/// <summary>Goals and end condition of a level.</summary>
/// <param name="PreviousHighScore">-1 before the first shift, like the score without bonuses.</param>
/// <param name="StorePackages">
/// Packages of boosts: first those to choose before the shift, then those to buy during it.
/// </param>
internal sealed record InitAnswer(
    WinCondition[] WinConditions,
    string EndCondition,
    int EndConditionTarget,
    int PreviousHighScore,
    int PreviousHighBaseScore,
    PackageAnswer[] StorePackages)
{
    /// <summary>Clothes that give more points in this level of an event.</summary>
    public CharacterTable.Skin[]? EventSkinsToEquip { get; init; }

    /// <summary>Only for quick play levels.</summary>
    public QuickPlaySession? InfinitePlaySession { get; init; }

    /// <summary>Required before every level: the game hides the chest if it is missing.</summary>
    public TreasureStatus? VovadazTreasureStatus { get; init; }

    /// <summary>Only in kitchens: the day's special.</summary>
    public int? DailySpecial { get; init; }
}
