namespace Marrowick.Server;

/// <summary>
/// Marks a static function that closes what a player had in runs of one kind. It takes the turn and the run that is
/// over, and is called once for each that he has joined: see <see cref="Runs.Join"/>. What he gets then comes by letter
/// (<see cref="Inbox.Send"/>), since the call that is answered has nothing to do with it.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class SettlesAttribute(RunKind kind) : Attribute
{
    public RunKind Kind => kind;

    /// <summary>So many milliseconds after the end.</summary>
    public long Delay { get; init; }
}
