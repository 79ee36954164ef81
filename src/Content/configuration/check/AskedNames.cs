namespace Marrowick.Content;

/// <summary>Compares the names of a dictionary as ever, and keeps those that somebody looked for.</summary>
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
