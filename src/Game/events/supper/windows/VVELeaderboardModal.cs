namespace Marrowick.Game;

/// <summary>The leaderboard of a venue event.</summary>
public sealed class VVELeaderboardModal : LeaderboardModal
{
    /// <inheritdoc cref="LeaderboardModal.Open(LTEventInstance?, Action?)"/>
    public static new void Open(LTEventInstance? eventInst, Action? onDoneAction = null) =>
        Open(ScenePaths.kVVELeaderboardModal, eventInst, onDoneAction);
}
