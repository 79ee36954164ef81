namespace Marrowick.Game;

/// <summary>One number that a boost changes, in one venue or in all.</summary>
public sealed partial class BoostEffect(BoostEffect.Type type, int value, int venue = BoostEffect.kAllVenuesId)
{
    public const int kAllVenuesId = 0;

    public static readonly Func<DictParser, BoostEffect> Parse = parser => new(
        parser.GetEnum("type", ParseTypeFromString), parser.GetInt("value"), parser.GetOptInt("venue", kAllVenuesId));

    public readonly Type type = type;
    public readonly int venue = venue;

    private readonly int m_Value = value;

    private static readonly Type[] s_Readable =
    [
        Type.FixedPartyOrderDelayInMilliseconds, Type.FixedPartyProcessingInMilliseconds, Type.SetHappinessPercent,
        Type.FixedHelperOrderInMilliseconds, Type.SetAutoLeaveTime, Type.PimsyPathSpeedPercentModifier,
        Type.AlwaysColorMatch, Type.LevelEndContinue, Type.NoRuinTimers, Type.AutoMod, Type.AutoServe,
    ];

    public static Type ParseTypeFromString(string text)
    {
        if (text == "fixedQueueDelayInMilliseconds")
            return Type.FixedQueueDelayInMilliseconds_USED_IN_SERVER;
        var type = Array.Find(s_Readable, type => EnumNames.Lower(type) == text);
        if (type == Type.Unknown)
        {
            DebugUtils.LogError(
                $"BoostEffect.ParseTypeFromString: Unsupported type {text}. Defaulting unknown type.");
        }
        return type;
    }

    /// <summary>0 where it does not apply.</summary>
    public int GetValue(int venueId) => HasValue(venueId) ? m_Value : 0;

    public bool HasValue(int venueId) => venue == kAllVenuesId || venue == venueId;

    public bool HasPositiveValue(int venueId) => GetValue(venueId) > 0;

    public override string ToString() =>
        $"BoostEffect(type={type}, value={m_Value}{(venue == kAllVenuesId ? "" : $", venue={venue}")})";
}
