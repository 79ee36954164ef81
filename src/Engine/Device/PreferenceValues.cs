using System.IO.Hashing;
using System.Text.Json;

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

    public uint ComputeChecksum() => Crc32.HashToUInt32(JsonSerializer.SerializeToUtf8Bytes(
        new PreferenceValues { Integers = Integers, Floats = Floats, Texts = Texts },
        PreferenceFormat.Default.PreferenceValues));

    public bool Has(string key) => Integers.ContainsKey(key) || Floats.ContainsKey(key) || Texts.ContainsKey(key);

    public bool Remove(string key) => Integers.Remove(key) | Floats.Remove(key) | Texts.Remove(key);
}
