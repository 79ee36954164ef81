/*
 * Sent to the library as an integer, so the numbers must stay.
 */
namespace Marrowick.Game;

public enum PrivacyType
{
    NONE = 0,
    CCPA = 1,
    GDPR = 2,
    AGEGATE = 3,
}
