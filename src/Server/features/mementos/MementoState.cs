namespace Marrowick.Server;

[Saved("mementos")]
internal sealed class MementoState
{
    /// <summary>Time of earning in Unix milliseconds, by memento id. Mementos are never lost.</summary>
    public Dictionary<int, long> Earned { get; set; } = [];

    /// <summary>Progress last sent to the game, by memento id.</summary>
    public Dictionary<int, int> Told { get; set; } = [];
}
