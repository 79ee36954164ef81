/*
 * Cast from applyType in the library's reply; a missing member gives NONE_APPLIES.
 */
namespace Marrowick.Game;

public enum PrivacyApplyType
{
    NONE_APPLIES = 0,
    CCPA_APPLIES = 1,
    GDPR_APPLIES = 2,
    AGE_GATE_APPLIES = 3,
}
