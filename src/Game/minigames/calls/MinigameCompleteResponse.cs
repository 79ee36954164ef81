namespace Marrowick.Game;

public sealed class MinigameCompleteResponse : AMinigameResponse
{
    /// <summary>Points that the play adds on the weekly leaderboard.</summary>
    public int points;

    /// <summary>Whether the points are those by which it beats an earlier play.</summary>
    public bool isRecord;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        points = parser.GetOptInt("points", 0);
        isRecord = parser.GetOptBool("isRecord", false);
    }
}
