namespace Marrowick.Game;

/// <param name="id">Id that it was scheduled with.</param>
public sealed class ReceivedNotification(int id, Dictionary<string, string> userData)
{
    public readonly int id = id;
    public readonly Dictionary<string, string> userData = userData;
}
