using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// An ability with numbers, which venues may set otherwise: beside "percent" there may be "v3_percent" for venue 3.
/// </summary>
public abstract class AVenueOverrideAbility<T> : CharacterAbility where T : AVenueOverrideAbility<T>, new()
{
    private int m_VenueId;
    private T[] m_VenueOverrides = [];

    /// <summary>The keys of its numbers.</summary>
    protected abstract string[] DefaultKeys { get; }

    public static new T Parse(DictParser parser)
    {
        var ability = new T();
        ParseVenueOverrides(parser, ability, ability.DefaultKeys);
        return ability;
    }

    /// <summary>The venue of a key such as "v3_percent", or 0.</summary>
    public static int ParseVenueId(string key)
    {
        var end = key.IndexOf('_');
        return key.StartsWith('v') && end > 1
            && int.TryParse(key.AsSpan(1, end - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var venueId)
            ? venueId
            : 0;
    }

    /// <summary>The ability with the numbers that hold in this venue.</summary>
    public T GetVenueOverride(int venueId) =>
        Array.Find(m_VenueOverrides, other => other.m_VenueId == venueId) ?? (T)this;

    /// <summary>Reads the numbers under these keys, which stand in the order of the default ones.</summary>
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
        // What the venue does not set, it has from all.
        ability.ParseVars(parser, [.. defaultKeys.Select(key =>
            venueKeys.LastOrDefault(venueKey => venueKey.EndsWith(key, StringComparison.Ordinal)) ?? key)]);
        return ability;
    }
}
