namespace Marrowick.Game;

/// <summary>Location of the player, as known to the analytics module.</summary>
public sealed class GeoLocation(string? ipAddress, string? countryCode)
{
    public string? IPAddress { get; } = ipAddress;

    public string? CountryCode { get; } = countryCode;

    public override string ToString() =>
        $"#Veska.Plugins.VeskaAnalytics.GeoLocation{MarshallingUtil.GeoLocationToString(this)}";
}
