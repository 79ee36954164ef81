/*
 * Holds the streaks of one leaderboard; MiniGameHttpController caches the whole object and
 * compares its tag before reusing it.
 */
namespace Marrowick.Game;

public sealed class GetMinigameBonusStreaksResponse : BaseSuccessResponse
{
    /// <summary>
    /// Set directly on the empty response that reports a failure.
    /// </summary>
    public string tag = "";

    public MinigameBonusStreak[] bonusStreaks { get; private set; } = [];

    public int currentBonusStreak { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        bonusStreaks = parser.GetParsedObjects("streaks", MinigameBonusStreak.Parse);
        currentBonusStreak = parser.GetInt("currentStreak");
        tag = parser.GetString("tag");
    }
}
