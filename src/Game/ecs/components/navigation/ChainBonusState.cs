namespace Marrowick.Game;

/// <summary>Action that counts towards a chain bonus when repeated.</summary>
public enum ChainBonusState
{
    None,
    Seat,
    Request,
    Deliver,
}
