namespace Marrowick.Game;

/// <summary>What the server has said about this session.</summary>
public sealed partial class SessionManager : ASingleton<SessionManager>
{
    public bool IsInitDone { get; set; }

    public string ServerVersion { get; set; } = "";

    public string StaticConfigUrl { get; set; } = "";

    public int StaticDataVersion { get; set; }

    public string LocDataUrl { get; set; } = "";

    public string AssetBaseUrl { get; set; } = "";

    public string AssetVersion { get; set; } = "";

    public bool AssetLocationInfoReady { get; set; }

    public long InactivityTimeoutMinutes { get; set; }

    public bool IsSessionInvalid { get; set; }

    public bool IsLoggedIn { get; private set; }

    public string PlayerId { get; private set; } = "";

    public DateTime StartedAt { get; private set; }

    public SessionData? SessionData { get; private set; }

    public bool IsConfigLoaded { get; set; }

    public bool IsLocLoaded { get; set; }

    /// <summary>The language of the texts that are loaded.</summary>
    public string LocLoaded { get; set; } = "";
}
