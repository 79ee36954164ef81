/*
 * Parses the answer to DailyGoalsCheatGetGoalsRequest, turning its "configs" array into the goals
 * that can be set.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCheatGetGoalsResponse : BaseSuccessResponse
{
    public CheatDailyGoalInternalServerConfig[] DailyGoals { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DailyGoals = parser.GetParsedObjects("configs", CheatDailyGoalInternalServerConfig.Parse);
    }
}
