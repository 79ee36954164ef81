namespace Marrowick.Server;

/// <param name="InstantCoins">Dropped by a party that is busy there, like the hearts.</param>
internal sealed record StationLevel(
    int Payout,
    int UnlockChapterId,
    int UnlockLevelId,
    int MaxCapacity,
    double CoinMultiplier,
    double HeartMultiplier,
    int InstantCoins,
    int InstantHearts);
