namespace Marrowick.Game;

public sealed class LTGetEventBonusStreaksResponse : BaseSuccessResponse
{
    public LTEventBonusStreak[] bonusStreaks { get; private set; } = [];

    /// <summary>Number of successful runs in a row.</summary>
    public int currentBonusStreak { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        bonusStreaks = parser.GetParsedObjects("streaks", LTEventBonusStreak.Parse);
        currentBonusStreak = parser.GetInt("currentStreak");
    }
}
