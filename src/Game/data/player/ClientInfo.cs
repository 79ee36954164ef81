namespace Marrowick.Game;

/// <summary>How this client describes itself when it logs in.</summary>
public sealed class ClientInfo
{
    public string adId = "";
    public string revId = "";
    public string syncId = "";
    public string platform = "";
    public string device = "";
    public string gameVersion = "";
    public string assetBundleVersion = "";
    public int staticDataVersion;
    public string osVersion = "";
    public string networkType = "";
    public string language = "";
    public string timeZone = "";
    public string pushToken = "";
    public string? countryCode;
}
