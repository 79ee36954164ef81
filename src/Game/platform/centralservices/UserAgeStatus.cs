/*
 * Cast from ageStatus in the library's reply; a missing member gives UNDETERMINED.
 */
namespace Marrowick.Game;

public enum UserAgeStatus
{
    UNDETERMINED = 0,
    UNDERAGE = 1,
    AGEAPPROPRIATE = 2,
}
