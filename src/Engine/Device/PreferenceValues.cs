namespace Marrowick.Engine;

/// <summary>The preferences as they are stored. A key stands in one of the tables only.</summary>
internal sealed class PreferenceValues
{
    public Dictionary<string, int> Integers { get; set; } = [];

    public Dictionary<string, float> Floats { get; set; } = [];

    public Dictionary<string, string> Texts { get; set; } = [];

    public bool Has(string key) => Integers.ContainsKey(key) || Floats.ContainsKey(key) || Texts.ContainsKey(key);

    public bool Remove(string key) => Integers.Remove(key) | Floats.Remove(key) | Texts.Remove(key);
}
