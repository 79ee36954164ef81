namespace Marrowick.Game;

/// <summary>What the places of a venue event win.</summary>
public sealed class VVELeaderboardTierInfoModal : LeaderboardTierInfoModal
{
    public static new void Open(LTEventInstance instance) => Open(ScenePaths.kVVELeaderboardTierInfoModal, instance);
}
