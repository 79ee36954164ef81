/*
 * Opens the leaderboard and the explanation of its tiers for the active event of type nip, by
 * calls instead of taps.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class BoardStops
{
    [Stop("LeaderboardModal", From = "Map", Player = "1-3-12")]
    public static void ToBoard(GameRun run) =>
        LeaderboardModal.Open(LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip));

    /// <summary>
    /// The callback is the only difference from ToBoard. It does nothing, but its presence tells
    /// the two ways of opening apart.
    /// </summary>
    [Stop("LeaderboardModal.Record", From = "Map", Player = "1-3-12")]
    public static void ToBoardAfterRecord(GameRun run) =>
        LeaderboardModal.Open(LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip), static () => { });

    [Stop("LeaderboardTierInfoModal", From = "LeaderboardModal")]
    public static void ToTiers(GameRun run) =>
        LeaderboardTierInfoModal.Open(LTEventManager.Instance.GetActiveEventOfType(LTEventType.nip)!);
}
