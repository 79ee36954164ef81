namespace Marrowick.Server;

/// <summary>
/// Marks a static function that closes runs of one kind. It takes the turn and the ended run, and is called once for
/// each run that the player has joined: see <see cref="Runs.Join"/>. Send rewards by letter (<see cref="Inbox.Send"/>),
/// because the current call is about something else.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class SettlesAttribute(RunKind kind) : Attribute
{
    public RunKind Kind => kind;

    /// <summary>Milliseconds between the end of the run and the call.</summary>
    public long Delay { get; init; }
}
