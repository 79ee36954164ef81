namespace Marrowick.Game;

/// <summary>A location as it is written. A missing text is empty.</summary>
internal sealed record SerializableGeoLocation(string? ipAddress, string? countryCode) : ISerializableJsonObject
{
    public void WriteObject(JsonStringer json) =>
        json.KeyValue(nameof(ipAddress), ipAddress ?? "").KeyValue(nameof(countryCode), countryCode ?? "");
}
