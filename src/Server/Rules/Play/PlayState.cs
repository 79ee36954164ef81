namespace Marrowick.Server;

internal enum PlayState
{
    Open,

    /// <summary>Counted as quit, because another one was started. Should it have been won, its report still counts.</summary>
    Left,

    Settled,
}
