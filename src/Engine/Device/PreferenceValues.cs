using System.IO.Hashing;
using System.Text;

namespace Marrowick.Engine;

/// <summary>Preferences as they are stored. Each key exists in only one of the tables.</summary>
internal sealed class PreferenceValues
{
    public Dictionary<string, int> Integers { get; set; } = [];

    public Dictionary<string, float> Floats { get; set; } = [];

    public Dictionary<string, string> Texts { get; set; } = [];

    /// <summary>
    /// Protects the player's id, where a single wrong bit would create a new player. Can be omitted when the file is
    /// edited by hand.
    /// </summary>
    public uint? Checksum { get; set; }

    /// <summary>
    /// Calculated from the values, not the file, whose format may differ between systems and versions.
    /// </summary>
    public uint ComputeChecksum() =>
        Crc32.HashToUInt32(Encoding.UTF8.GetBytes(Lines(Integers) + Lines(Floats) + Lines(Texts)));

    public bool Has(string key) => Integers.ContainsKey(key) || Floats.ContainsKey(key) || Texts.ContainsKey(key);

    public bool Remove(string key) => Integers.Remove(key) | Floats.Remove(key) | Texts.Remove(key);

    private static string Lines<T>(Dictionary<string, T> table) =>
        string.Concat(table.Select(static entry => FormattableString.Invariant($"{entry.Key}={entry.Value}\n")));
}
