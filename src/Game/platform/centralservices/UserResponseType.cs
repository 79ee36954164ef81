/*
 * Cast from responseType in the library's reply; a missing member gives NONE.
 */
namespace Marrowick.Game;

public enum UserResponseType
{
    NONE = 0,
    CCPA_BY_PLAYER = 1,
    GDPR_BY_DEVICE = 2,
    AGE_GATE_BY_DEVICE = 3,
}
