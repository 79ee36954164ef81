/*
 * Describes one step of an ad at a placement, such as the end of loading, and can't be changed
 * once made. AndroidAdvertising creates it from a module message and passes it to its listeners.
 */
namespace Marrowick.Game;

/// <summary>Change in the state of an ad at a placement.</summary>
public sealed class PlacementEvent : ISerializableJsonObject
{
    public PlacementEvent(
        string? advertisementType,
        string? placement,
        string? status,
        Exception? error,
        IReadOnlyDictionary<string, object?>? extra,
        string? placementEventId)
    {
        // Type, placement and status are required; the error, extra data and id may be null.
        ArgumentNullException.ThrowIfNull(advertisementType);
        ArgumentNullException.ThrowIfNull(placement);
        ArgumentNullException.ThrowIfNull(status);
        AdvertisementType = advertisementType;
        Placement = placement;
        Status = status;
        Error = error;
        Extra = extra;
        PlacementEventId = placementEventId;
    }

    public string AdvertisementType { get; }

    public string Placement { get; }

    /// <summary>"loadFinished", "showStarted", "showFinished" or "expired".</summary>
    public string Status { get; }

    /// <summary>
    /// AndroidAdvertising sets this only if the message holds an error object, and takes the text
    /// from its "m" member.
    /// </summary>
    public Exception? Error { get; }

    public IReadOnlyDictionary<string, object?>? Extra { get; }

    public string? PlacementEventId { get; }

    /// <summary>
    /// Keys are the property names, so renaming a property changes the JSON. Incoming messages use
    /// lower-case first letters instead.
    /// </summary>
    public void WriteObject(JsonStringer json)
    {
        json.KeyValue(nameof(AdvertisementType), AdvertisementType);
        json.KeyValue(nameof(Placement), Placement);
        json.KeyValue(nameof(Status), Status);
        JsonUtil.OptionalKeyValue(json, nameof(Error), Error);
        JsonUtil.OptionalKeyValue(json, nameof(Extra), Extra);
        JsonUtil.OptionalKeyValue(json, nameof(PlacementEventId), PlacementEventId);
    }

    public override string ToString() => $"#{GetType().FullName}{JsonUtil.ToJson(this)}";
}
