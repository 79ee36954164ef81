namespace Marrowick.Game;

/// <summary>How far a point generator is. A time that never was is the zero date.</summary>
public sealed class NIPMapPPGeneratorState(DictParser parser)
{
    public static readonly Func<DictParser, NIPMapPPGeneratorState> Parse = parser => new(parser);

    public DateTime activeStartTime = ReadTime(parser, "activeStart");
    public DateTime activeEndTime = ReadTime(parser, "activeEnd");

    /// <summary>When <see cref="balance"/> was right.</summary>
    public DateTime lastBalanceUpdateTime = ReadTime(parser, "lastUpdate");

    /// <summary>Points to collect; has a fraction between two of them.</summary>
    public float balance = parser.GetFloat("balance");

    private static DateTime ReadTime(DictParser parser, string key) =>
        parser.GetOptLong(key, 0) == 0 ? default : parser.GetDateTimeFromUnixTimeMs(key);
}
