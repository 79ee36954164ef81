namespace Marrowick.Server;

internal enum PlayState
{
    Open,

    /// <summary>Counted as quit, because another one was started. A late report of its end still counts.</summary>
    Left,

    Settled,
}
