namespace Marrowick.Game;

/// <summary>The deed that is being repeated.</summary>
public enum ChainBonusState
{
    None,
    Seat,
    Request,
    Deliver,
}
