/*
 * Holds the five enums that GetPrivacyResponseStatus casts from one JSON reply.
 */
namespace Marrowick.Game;

public sealed record PrivacyResponseStatus(
    PrivacyApplyType applyType,
    PrivacyApplyStatus applyStatus,
    UserResponseType responseType,
    UserResponseStatus responseStatus,
    UserAgeStatus ageStatus);
