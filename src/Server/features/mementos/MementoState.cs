namespace Marrowick.Server;

[Saved("mementos")]
internal sealed class MementoState
{
    /// <summary>When each was earned, in Unix milliseconds, by its id. It stays earned.</summary>
    public Dictionary<int, long> Earned { get; set; } = [];

    /// <summary>The progress that the game has heard of, by their ids.</summary>
    public Dictionary<int, int> Told { get; set; } = [];
}
