namespace Marrowick.Game;

/// <summary>What the server says to all who come: where things lie, in which version, and what time it is.</summary>
public sealed class InitInfo(DictParser parser)
{
    public static readonly Func<DictParser, InitInfo> Parse = parser => new(parser);

    public readonly string serverVersion = parser.GetOptString("serverVersion", "0.0.0");

    /// <summary>Another address for all calls, which the server may suggest. The game keeps to its own.</summary>
    public readonly string baseApiUrlOverride = parser.GetOptString("baseApiUrlOverride", "");

    public readonly string baseAssetUrl = parser.GetOptString("baseAssetUrl", "");
    public readonly string staticDataUrl = parser.GetString("staticDataUrl");
    public readonly int currentStaticDataVersion = parser.GetInt("currentStaticDataVersion");

    /// <summary>In the language that was asked for.</summary>
    public readonly string localeFile = parser.GetOptString("localeFile", "");

    public readonly string localeFileVersion = parser.GetString("localeFileVersion");

    /// <summary>Unix milliseconds.</summary>
    public readonly long serverTime = parser.GetLong("serverTime");

    public readonly string assetVersion = parser.GetOptString("assetVersion", "");

    /// <summary>For trials: a set of bundles. The game then behaves as if it had brought no others along.</summary>
    public readonly string shippedAssets = parser.GetOptString("shippedAssets", AssetRequirementNames.kShipped);

    /// <summary>A session that idles longer has ended.</summary>
    public readonly long inactivityTimeoutMinutes = parser.GetOptLong("inactivityTimeoutMinutes", 15);
}
