/*
 * Turns the "leaderboard" array of a server response into typed rows; the list is empty before
 * ParseResponse runs.
 */
namespace Marrowick.Game;

public sealed class LeaderboardResponse : BaseSuccessResponse
{
    public MarrowickLeaderboardRow[] leaderboardRows { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        leaderboardRows = parser.GetParsedObjects("leaderboard", MarrowickLeaderboardRow.Parse);
    }
}
