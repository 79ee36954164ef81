namespace Marrowick.Content;

/// <summary>Compares dictionary keys as usual, and records those that are looked up.</summary>
internal sealed class AskedNames(Action<string> hear) : IEqualityComparer<string>
{
    public HashSet<string> All { get; } = [];

    public bool Equals(string? one, string? other) => one == other;

    public int GetHashCode(string name)
    {
        All.Add(name);
        hear(name);
        return name.GetHashCode();
    }
}
