namespace Marrowick.Game;

/// <summary>Where the player is, as far as the analytics module knows.</summary>
public sealed class GeoLocation(string? ipAddress, string? countryCode)
{
    public string? IPAddress { get; } = ipAddress;

    public string? CountryCode { get; } = countryCode;

    public override string ToString() =>
        $"#Veska.Plugins.VeskaAnalytics.GeoLocation{MarshallingUtil.GeoLocationToString(this)}";
}
