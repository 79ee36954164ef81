namespace Marrowick.Game;

/// <summary>Rewards for the places of a venue event's leaderboard.</summary>
public sealed class VVELeaderboardTierInfoModal : LeaderboardTierInfoModal
{
    public static new void Open(LTEventInstance instance) => Open(ScenePaths.kVVELeaderboardTierInfoModal, instance);
}
