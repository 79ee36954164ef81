/*
 * Reads the player's team and a map of leagues by event.
 */
namespace Marrowick.Game;

public sealed class DebugTeamStatusResponse : BaseSuccessResponse
{
    public string? TeamId { get; private set; }

    /// <summary>Keyed by event id.</summary>
    public Dictionary<int, string> EventLeagues { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        // A missing "teamId" yields this text instead of null, so code that looks for "no team"
        // can't rely on a null check.
        TeamId = parser.GetOptString("teamId", "<Not Yet Assigned>");
        EventLeagues = parser.GetStringsWithIntId("eventLeagues");
    }
}
