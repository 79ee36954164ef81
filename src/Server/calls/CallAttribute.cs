namespace Marrowick.Server;

/// <summary>
/// Marks the static function that answers a call. It takes the turn and, if the call has parameters, a record of them.
/// It returns the answer as a record.
/// </summary>
/// <param name="path">Path relative to the base address, such as "game/player/login".</param>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
internal sealed class CallAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>
    /// False for calls before a login: they have no player, and their answers are not cached for retries.
    /// </summary>
    public bool NeedsSession { get; init; } = true;
}
