namespace Marrowick.Game;

public enum ColorTileState
{
    None = 0,
    Idle = 1,

    /// <summary>Clicked in time. It stays inactive until its colour changes.</summary>
    Selected = 2,
}
