/*
 * Holds a snapshot of a player's progress in one quest, read from a parser into readonly fields. A
 * change of state goes through In, which builds a new status from the raw members instead of
 * altering this one. The time methods take the current time from the caller and build on each
 * other: IsActive asks HasTimeLimitEndTime before it trusts the time left.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in a quest. Has the id of the quest.</summary>
public sealed class QuestStatus(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, QuestStatus> Parse = parser => new(parser);

    /// <summary>
    /// Raw members that In copies before it replaces "state", so that all other keys survive and
    /// this instance stays unchanged.
    /// </summary>
    private readonly Dictionary<string, object?> m_Members = parser.SourceDict ?? [];

    public readonly QuestState state = QuestStateUtils.Parse(parser.GetOptString("state", ""));
    public readonly int currentProgress = parser.GetOptInt("currentProgress", 0);
    public readonly int totalProgress = parser.GetOptInt("totalProgress", 0);
    public readonly ItemQuantity? skipCost = parser.GetOptParsedObject("skipCost", ItemQuantity.Parse);

    /// <summary>The Unix epoch means no limit.</summary>
    public readonly DateTime timeLimitEndDate =
        DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(parser.GetOptLong("timeLimitEndDate", 0));
    public readonly QuestDeepLinkHint deepLinkHint =
        parser.GetOptParsedObject("deepLinkHint", QuestDeepLinkHint.Parse) ?? QuestDeepLinkHint.None;
    public readonly bool hasNewLtQuestChain = parser.GetOptBool("hasNewLtQuestChain", false);

    /// <summary>Returns a copy with another state.</summary>
    public QuestStatus In(QuestState other) => new(new DictParser(
        new Dictionary<string, object?>(m_Members) { ["state"] = other.ToString() }, typeof(QuestStatus)));

    public bool HasTimeLimitEndTime() => timeLimitEndDate != DateTimeUtils.kUnixTimeEpoch;

    /// <summary>
    /// Never negative: zero from the end time onwards. A quest without a limit also gives zero for
    /// any present-day time, so check HasTimeLimitEndTime first.
    /// </summary>
    public TimeSpan GetTimeLimitTimeLeft(DateTime now) => now < timeLimitEndDate ? timeLimitEndDate - now : default;

    /// <summary>
    /// The end itself is exclusive: when now equals timeLimitEndDate, the time left is zero and the
    /// quest is inactive.
    /// </summary>
    public bool IsActive(DateTime now) => !HasTimeLimitEndTime() || GetTimeLimitTimeLeft(now) > TimeSpan.Zero;

    /// <summary>
    /// A missing cost, a refId of 0 or a quantity of 0 all rule out skipping, whatever the state.
    /// </summary>
    public bool IsSkippable() => state == QuestState.Started && skipCost is { refId: not 0, quantity: > 0 };

    /// <summary>
    /// Leaves out m_Members, so statuses that differ only in keys that are not read here are equal.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is QuestStatus other
        && (id, state, currentProgress, totalProgress, timeLimitEndDate, hasNewLtQuestChain)
            == (other.id, other.state, other.currentProgress, other.totalProgress, other.timeLimitEndDate,
                other.hasNewLtQuestChain)
        && Equals(skipCost, other.skipCost)
        && deepLinkHint == other.deepLinkHint;

    public override int GetHashCode() => id;
}
