namespace Marrowick.Server;

/// <summary>
/// Marks the static function that answers a call of the game. It takes the turn and, if the call has parameters, a
/// record of them. What it returns is the answer, a record too.
/// </summary>
/// <param name="path">Below the address of all calls: "game/player/login".</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class CallAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>The few that come before a login have no player, and are answered anew each time.</summary>
    public bool NeedsSession { get; init; } = true;
}
