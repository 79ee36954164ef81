namespace Marrowick.Game;

/// <summary>Text that customers may say.</summary>
public sealed class SpeechBubbleConfig(
    string reactionId,
    string stringKey,
    string defaultDinerStringKey,
    string defaultHotelStringKey,
    int priority,
    int probabilityPercent,
    int cooldownMilliseconds,
    bool endsWithNextAction = false,
    bool asksForAction = false) : ObjectWithStringId(reactionId)
{
    public readonly string reactionId = reactionId;
    public readonly string stringKey = stringKey;

    /// <summary>Text id in restaurants.</summary>
    public readonly string defaultDinerStringKey = defaultDinerStringKey;

    /// <summary>Text id in hotels.</summary>
    public readonly string defaultHotelStringKey = defaultHotelStringKey;

    public readonly int priority = priority;
    public readonly int probabilityPercent = probabilityPercent;

    /// <summary>Minimum time before it can be repeated.</summary>
    public readonly int cooldownMilliseconds = cooldownMilliseconds;

    /// <summary>Whether it only concerns what the player has just done, or should do next.</summary>
    public readonly bool endsWithNextAction = endsWithNextAction;

    /// <summary>Whether it need not be read any more once the player does something.</summary>
    public readonly bool asksForAction = asksForAction;

    public static SpeechBubbleConfig Parse(DictParser parser, string id) => new(
        id,
        parser.GetString("StringKey"),
        parser.GetOptString("DefaultDinerStringKey", ""),
        parser.GetOptString("DefaultHotelStringKey", ""),
        parser.GetInt("Priority"),
        parser.GetInt("ProbabilityPercent"),
        parser.GetOptInt("CooldownMilliseconds", 0),
        parser.GetOptBool("EndsWithNextAction", false),
        parser.GetOptBool("AsksForAction", false));
}
