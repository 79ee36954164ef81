namespace Marrowick.Server;

/// <summary>
/// A call is not allowed, and changes nothing. The game asks for no such thing, so its player never reads the reason.
/// </summary>
/// <param name="status">The HTTP status that says so.</param>
internal sealed class RefusedException(string reason, int status = StatusCodes.Status400BadRequest) : Exception(reason)
{
    public int Status => status;
}
