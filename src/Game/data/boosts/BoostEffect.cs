/*
 * Ties an effect type to a number and to the venue where it counts. Parse creates one from
 * configuration, translating the type's text through s_ByText, and Boost then picks among its
 * effects by type and venue. The number is private: GetValue checks the venue before returning it,
 * so callers pass the venue they are asking about.
 */
namespace Marrowick.Game;

/// <summary>Value changed by a boost, in one venue or in all.</summary>
public sealed partial class BoostEffect(BoostEffect.Type type, int value, int venue = BoostEffect.kAllVenuesId)
{
    public const int kAllVenuesId = 0;

    /// <summary>
    /// Without a "venue" entry the effect applies to all venues.
    /// </summary>
    public static readonly Func<DictParser, BoostEffect> Parse = parser => new(
        parser.GetEnum("type", ParseTypeFromString), parser.GetInt("value"), parser.GetOptInt("venue", kAllVenuesId));

    /// <summary>
    /// Keys have to match the configuration text exactly, including upper and lower case.
    /// </summary>
    private static readonly Dictionary<string, Type> s_ByText = new()
    {
        ["fixedQueueDelayInMilliseconds"] = Type.FixedQueueDelayInMilliseconds_USED_IN_SERVER,
        ["fixedPartyOrderDelayInMilliseconds"] = Type.FixedPartyOrderDelayInMilliseconds,
        ["fixedPartyProcessingInMilliseconds"] = Type.FixedPartyProcessingInMilliseconds,
        ["setHappinessPercent"] = Type.SetHappinessPercent,
        ["fixedHelperOrderInMilliseconds"] = Type.FixedHelperOrderInMilliseconds,
        ["setAutoLeaveTime"] = Type.SetAutoLeaveTime,
        ["pimsyPathSpeedPercentModifier"] = Type.PimsyPathSpeedPercentModifier,
        ["alwaysColorMatch"] = Type.AlwaysColorMatch,
        ["levelEndContinue"] = Type.LevelEndContinue,
        ["noRuinTimers"] = Type.NoRuinTimers,
        ["autoMod"] = Type.AutoMod,
        ["autoServe"] = Type.AutoServe,
    };

    public readonly Type type = type;
    public readonly int venue = venue;

    private readonly int m_Value = value;

    public static Type ParseTypeFromString(string text)
    {
        // A failed TryGetValue sets type to the enum's zero value, Unknown. The unsupported text
        // is therefore logged, and the effect is still created with that type.
        if (!s_ByText.TryGetValue(text, out var type))
        {
            DebugUtils.LogError(
                $"BoostEffect.ParseTypeFromString: Unsupported type {text}. Defaulting unknown type.");
        }
        return type;
    }

    /// <summary>Returns 0 for a venue where it does not apply.</summary>
    public int GetValue(int venueId) => HasValue(venueId) ? m_Value : 0;

    /// <summary>
    /// An effect with venue 3 applies to venue 3 but not to 5; one with venue 0 applies to both.
    /// </summary>
    public bool HasValue(int venueId) => venue == kAllVenuesId || venue == venueId;

    /// <summary>
    /// False for zero, for negative values and for a venue where the effect does not apply.
    /// </summary>
    public bool HasPositiveValue(int venueId) => GetValue(venueId) > 0;

    public override string ToString() =>
        $"BoostEffect(type={type}, value={m_Value}{(venue == kAllVenuesId ? "" : $", venue={venue}")})";
}
