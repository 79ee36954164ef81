namespace Marrowick.Server;

/// <summary>Goal of a level.</summary>
/// <param name="Type">"Coins", "Hearts", "Customers", or "ProjectPoints" in events.</param>
internal sealed record WinCondition(int Star, string Type, int Target, int RewardId = 0, int ExtraRewardId = 0);
