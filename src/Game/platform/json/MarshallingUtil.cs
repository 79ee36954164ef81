/*
 * Wraps JsonUtil for device calls: a null argument stays a null reference instead of becoming the
 * JSON text null, and locations are converted to a serializable type first.
 */
namespace Marrowick.Game;

/// <summary>Serializes arguments for device modules.</summary>
public static class MarshallingUtil
{
    /// <returns>Null for null.</returns>
    public static string? JsonArg(object? value) => value is null ? null : JsonUtil.ToJson(value);

    public static string GeoLocationToString(GeoLocation location)
    {
        ArgumentNullException.ThrowIfNull(location);
        return JsonUtil.ToJson(new SerializableGeoLocation(location.IPAddress, location.CountryCode));
    }
}
