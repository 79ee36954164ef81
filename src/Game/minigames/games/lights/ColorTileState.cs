namespace Marrowick.Game;

public enum ColorTileState
{
    None = 0,
    Idle = 1,

    /// <summary>Clicked in time; it rests until it changes its colour.</summary>
    Selected = 2,
}
