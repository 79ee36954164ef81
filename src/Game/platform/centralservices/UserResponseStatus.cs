/*
 * Cast from responseStatus in the library's reply, so the numbers must stay.
 */
namespace Marrowick.Game;

public enum UserResponseStatus
{
    UNDETERMINED = 0,
    PREDETERMINED = 1,
    DENIED = 2,
    ACCEPTED = 3,
}
