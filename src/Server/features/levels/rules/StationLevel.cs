namespace Marrowick.Server;

internal sealed record StationLevel(int Payout, int UnlockChapterId, int UnlockLevelId);
