using System.IO.Hashing;
using System.Text;

namespace Marrowick.Engine;

/// <summary>The preferences as they are stored. A key stands in one of the tables only.</summary>
internal sealed class PreferenceValues
{
    public Dictionary<string, int> Integers { get; set; } = [];

    public Dictionary<string, float> Floats { get; set; } = [];

    public Dictionary<string, string> Texts { get; set; } = [];

    /// <summary>
    /// One wrong bit in the player's id would make a new player of him. Whoever edits the file by hand leaves it out.
    /// </summary>
    public uint? Checksum { get; set; }

    /// <summary>Of the values, not of their file, whose form may differ on another system or in a later game.</summary>
    public uint ComputeChecksum() =>
        Crc32.HashToUInt32(Encoding.UTF8.GetBytes(Lines(Integers) + Lines(Floats) + Lines(Texts)));

    public bool Has(string key) => Integers.ContainsKey(key) || Floats.ContainsKey(key) || Texts.ContainsKey(key);

    public bool Remove(string key) => Integers.Remove(key) | Floats.Remove(key) | Texts.Remove(key);

    private static string Lines<T>(Dictionary<string, T> table) =>
        string.Concat(table.Select(static entry => FormattableString.Invariant($"{entry.Key}={entry.Value}\n")));
}
