namespace Marrowick.Game;

/// <summary>Location for serialization. Missing texts are empty.</summary>
internal sealed record SerializableGeoLocation(string? ipAddress, string? countryCode) : ISerializableJsonObject
{
    public void WriteObject(JsonStringer json) =>
        json.KeyValue(nameof(ipAddress), ipAddress ?? "").KeyValue(nameof(countryCode), countryCode ?? "");
}
