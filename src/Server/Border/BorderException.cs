namespace Marrowick.Server;

/// <summary>A call that does not get in.</summary>
/// <param name="status">The HTTP status that says so.</param>
internal sealed class BorderException(int status, string reason) : Exception(reason)
{
    public int Status => status;
}
