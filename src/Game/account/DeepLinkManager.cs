using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Links that name a place or an action in the game.</summary>
public sealed partial class DeepLinkManager : Component
{
    public const string kExpectedUrlScheme = "marrowick";

    /// <summary>The host of the game's web site; links to it lead into the game too.</summary>
    public const string kDynamicLinkBaseUrl = "www.marrowick.invalid";

    private static readonly HashSet<string> s_ValidSchemes = [kExpectedUrlScheme, "com.veska.marrowick"];

    public static bool GetIsValidUrl(string url) => new ParsedUrl(url).IsValid;
}
