/*
 * Cast from applyStatus in the library's reply, so the numbers must stay.
 */
namespace Marrowick.Game;

public enum PrivacyApplyStatus
{
    UNDETERMINED = 0,
    DOES_NOT_APPLY = 1,
    APPLY = 2,
}
