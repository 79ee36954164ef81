/*
 * Turning states of the rolling pin, chosen by the sign of the change in progress.
 */
namespace Marrowick.Game;

public enum Spin
{
    Idle,
    RollForward,
    RollBackward,
}
