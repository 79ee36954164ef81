namespace Marrowick.Server;

/// <summary>
/// Refuses a call and rolls back its changes. The reason is for developers: the game never sends such calls.
/// </summary>
/// <param name="status">HTTP status code.</param>
internal sealed class RefusedException(string reason, int status = StatusCodes.Status400BadRequest) : Exception(reason)
{
    public int Status => status;
}
