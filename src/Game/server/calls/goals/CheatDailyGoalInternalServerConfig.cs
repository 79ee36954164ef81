/*
 * Reads one daily goal config from the server's data; DailyGoalsCheatGetGoalsResponse collects
 * these into its list.
 */
namespace Marrowick.Game;

/// <summary>Goal that can be set by cheat.</summary>
public sealed class CheatDailyGoalInternalServerConfig(DictParser parser)
{
    public static readonly Func<DictParser, CheatDailyGoalInternalServerConfig> Parse = parser => new(parser);

    public readonly int id = parser.GetInt("id");
    public readonly DailyGoalType type = DailyGoalTypeUtils.Parse(parser.GetString("type"));
    /// <summary>
    /// The venue type may be missing; ParseType then gets the default given here.
    /// </summary>
    public readonly DailyGoalSet.Type goalSetType = DailyGoalSet.ParseType(parser.GetOptString("venueType", ""));
    public readonly int refId = parser.GetInt("refId");

    /// <summary>
    /// Comes from the key "goal".
    /// </summary>
    public readonly int goalNumber = parser.GetInt("goal");
}
