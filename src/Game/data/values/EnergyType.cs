/*
 * Numbers the energy types from 0, leaving -1 for undefined.
 */
namespace Marrowick.Game;

public enum EnergyType
{
    Undefined = -1,
    Standard,
    NIPEvent,
    VVEEvent,
}
