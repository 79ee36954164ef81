/*
 * Holds the reward and the custom action that AndroidAdvertising makes from module messages and
 * hands to listeners. Both check their required values when constructed, have no setters, and can
 * write themselves as JSON, which their ToString also uses.
 */
namespace Marrowick.Game;

/// <summary>Contains records of the ads module whose names would conflict with others in the game.</summary>
public static class VeskaAds
{
    /// <summary>Reward for an ad, as reported by the module.</summary>
    public sealed class Reward : ISerializableJsonObject
    {
        public Reward(
            string? identifier,
            string? placement,
            string? advertisementType,
            string? item,
            int amount,
            string? placementEventId)
        {
            // A reward without one of these texts is refused with an exception, so listeners don't
            // have to test for null. The event id may be null, as when the library knows of no ad
            // started at the placement.
            ArgumentNullException.ThrowIfNull(identifier);
            ArgumentNullException.ThrowIfNull(placement);
            ArgumentNullException.ThrowIfNull(advertisementType);
            ArgumentNullException.ThrowIfNull(item);
            // Zero is accepted; only a negative amount throws.
            ArgumentOutOfRangeException.ThrowIfNegative(amount);
            Identifier = identifier;
            Placement = placement;
            AdvertisementType = advertisementType;
            Item = item;
            Amount = amount;
            PlacementEventId = placementEventId;
        }

        public string Identifier { get; }

        public string Placement { get; }

        public string AdvertisementType { get; }

        public string Item { get; }

        public int Amount { get; }

        /// <summary>Id of the last ad shown at the placement.</summary>
        public string? PlacementEventId { get; }

        public void WriteObject(JsonStringer json)
        {
            json.KeyValue(nameof(Identifier), Identifier);
            json.KeyValue(nameof(Placement), Placement);
            json.KeyValue(nameof(AdvertisementType), AdvertisementType);
            json.KeyValue(nameof(Item), Item);
            JsonUtil.OptionalKeyValue(json, nameof(PlacementEventId), PlacementEventId);
            // Widening to long loses nothing, as the amount is an int.
            json.KeyValue(nameof(Amount), (long)Amount);
        }

        /// <summary>
        /// The nested type's full name has a plus sign, so the text starts with
        /// "#Marrowick.Game.VeskaAds+Reward" and goes on with the JSON.
        /// </summary>
        public override string ToString() => $"#{GetType().FullName}{JsonUtil.ToJson(this)}";
    }

    /// <summary>Request from the module for an action in the game.</summary>
    public sealed class CustomAction : ISerializableJsonObject
    {
        public CustomAction(string? action, IReadOnlyDictionary<string, object?>? extra)
        {
            // Only the action is required. AndroidAdvertising passes no extra data, so there Extra
            // is null.
            ArgumentNullException.ThrowIfNull(action);
            Action = action;
            Extra = extra;
        }

        public string Action { get; }

        public IReadOnlyDictionary<string, object?>? Extra { get; }

        public void WriteObject(JsonStringer json)
        {
            json.KeyValue(nameof(Action), Action);
            JsonUtil.OptionalKeyValue(json, nameof(Extra), Extra);
        }

        public override string ToString() => $"#{GetType().FullName}{JsonUtil.ToJson(this)}";
    }
}
