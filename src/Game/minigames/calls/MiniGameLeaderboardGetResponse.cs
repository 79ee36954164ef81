/*
 * Carries the rows and tiers of one leaderboard, which MiniGamesManager copies into its cached
 * data for the tag.
 */
namespace Marrowick.Game;

public sealed class MiniGameLeaderboardGetResponse : BaseSuccessResponse
{
    /// <summary>
    /// Replaced by the requested tag in MiniGameHttpController, whatever the server sent.
    /// </summary>
    public string tag = "";

    public MiniGameLeaderboardRow[] leaderboardRows { get; private set; } = [];

    public MinigameLeaderboardTier[] leaderboardTiers { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        tag = parser.GetString("tag");
        leaderboardRows = parser.GetParsedObjects("leaderboard", MiniGameLeaderboardRow.Parse);
        leaderboardTiers = parser.GetParsedObjects("tiers", MinigameLeaderboardTier.Parse);
    }
}
