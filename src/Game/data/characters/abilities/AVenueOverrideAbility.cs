using System.Globalization;

namespace Marrowick.Game;

/// <summary>Ability whose values can differ by venue: "v3_percent" overrides "percent" in venue 3.</summary>
public abstract class AVenueOverrideAbility<T> : CharacterAbility where T : AVenueOverrideAbility<T>, new()
{
    private int m_VenueId;
    private T[] m_VenueOverrides = [];

    /// <summary>Names of its values.</summary>
    protected abstract string[] DefaultKeys { get; }

    public static new T Parse(DictParser parser)
    {
        var ability = new T();
        ParseVenueOverrides(parser, ability, ability.DefaultKeys);
        return ability;
    }

    /// <summary>Returns the venue id of a key such as "v3_percent", or 0.</summary>
    public static int ParseVenueId(string key)
    {
        var end = key.IndexOf('_');
        return key.StartsWith('v') && end > 1
            && int.TryParse(key.AsSpan(1, end - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var venueId)
            ? venueId
            : 0;
    }

    /// <summary>Returns the ability with the values for this venue.</summary>
    public T GetVenueOverride(int venueId) =>
        Array.Find(m_VenueOverrides, other => other.m_VenueId == venueId) ?? (T)this;

    /// <summary>Reads the values from these keys, which have the order of <see cref="DefaultKeys"/>.</summary>
    protected abstract void ParseVars(DictParser parser, string[] keys);

    private static void ParseVenueOverrides(DictParser parser, T ability, string[] defaultKeys)
    {
        if (parser.SourceDict is not { } vars)
            return;
        if (defaultKeys.Any(vars.ContainsKey))
            ability.ParseVars(parser, defaultKeys);
        ability.m_VenueOverrides =
        [
            .. vars.Keys.GroupBy(ParseVenueId)
                .Where(venue => venue.Key != 0)
                .OrderBy(venue => venue.Key)
                .Select(venue => ReadOverride(parser, venue.Key, defaultKeys, venue)),
        ];
    }

    private static T ReadOverride(DictParser parser, int venueId, string[] defaultKeys, IEnumerable<string> venueKeys)
    {
        var ability = new T { m_VenueId = venueId };
        // Fall back to the general value when the venue has no override.
        ability.ParseVars(parser, [.. defaultKeys.Select(key =>
            venueKeys.LastOrDefault(venueKey => venueKey.EndsWith(key, StringComparison.Ordinal)) ?? key)]);
        return ability;
    }
}
