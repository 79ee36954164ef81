/*
 * Lists the stages of a requested dish; Pending is zero, so a new RequestComponent starts there.
 */
namespace Marrowick.Game;

public enum RequestState
{
    Pending,
    Delivered,
    Done,
}
