namespace Marrowick.Game;

/// <summary>General server information: URLs, versions and the time.</summary>
public sealed class InitInfo(DictParser parser)
{
    public static readonly Func<DictParser, InitInfo> Parse = parser => new(parser);

    public readonly string serverVersion = parser.GetOptString("serverVersion", "0.0.0");

    /// <summary>Alternative base URL suggested by the server. Ignored by the game.</summary>
    public readonly string baseApiUrlOverride = parser.GetOptString("baseApiUrlOverride", "");

    public readonly string baseAssetUrl = parser.GetOptString("baseAssetUrl", "");
    public readonly string staticDataUrl = parser.GetString("staticDataUrl");
    public readonly int currentStaticDataVersion = parser.GetInt("currentStaticDataVersion");

    /// <summary>URL of the texts in the requested language.</summary>
    public readonly string localeFile = parser.GetOptString("localeFile", "");

    public readonly string localeFileVersion = parser.GetString("localeFileVersion");

    /// <summary>Unix milliseconds.</summary>
    public readonly long serverTime = parser.GetLong("serverTime");

    public readonly string assetVersion = parser.GetOptString("assetVersion", "");

    /// <summary>Name of a set of bundles to treat as the only one shipped with the game. Used in tests.</summary>
    public readonly string shippedAssets = parser.GetOptString("shippedAssets", AssetRequirementNames.kShipped);

    /// <summary>Minutes of inactivity after which a session ends.</summary>
    public readonly long inactivityTimeoutMinutes = parser.GetOptLong("inactivityTimeoutMinutes", 15);
}
