using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Period in which playing fills a vault, which the player can buy as a store package.</summary>
public sealed class VaultEvent(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, VaultEvent> Parse = parser => new(parser);

    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly string locIdLongDescription = parser.GetString("locIdLongDescription");
    public readonly bool isActive = parser.GetBool("active");
    public readonly int storePackageId = parser.GetInt("storePackageId");
    public readonly DateTime startDate = ReadDate(parser, "startDate", +1);
    public readonly DateTime endDate = ReadDate(parser, "endDate", -1);
    public readonly bool noEnd = !parser.HasField("endDate");
    public readonly VaultTarget[] targets = parser.GetParsedObjects("targets", VaultTarget.Parse);
    public readonly VaultHook[] hooks = parser.GetParsedObjects("hooks", VaultHook.Parse);

    // Slightly shorter than on the server, so that no request comes too early or too late.
    private static DateTime ReadDate(DictParser parser, string key, int side) =>
        parser.GetOptDateTimeFromUnixTimeMs(key, Runtime.Clock.UtcDate.UtcDateTime)
            .AddSeconds(side * Math.Abs(HttpControllerUtils.kServerTimeLeniencyAdjustment_Seconds));
}
