namespace Marrowick.Server;

/// <param name="InstantCoins">Coins dropped by a party that uses the station, like the hearts.</param>
/// <param name="Level">0 while the station is covered.</param>
internal sealed record StationLevel(
    int Level,
    int Payout,
    int UnlockChapterId,
    int UnlockLevelId,
    int MaxCapacity,
    double CoinMultiplier,
    double HeartMultiplier,
    int InstantCoins,
    int InstantHearts,
    int DestructionTimeInMilliseconds = 0);
