/*
 * Reports a consent update: which privacy rules apply, and the resulting consent.
 */
namespace Marrowick.Game;

public sealed record ConsentUpdateResult(
    string? Placement,
    string? Error,
    bool DoesGDPRApply,
    bool DoesCCPAApply,
    bool DoesAgeGateApply,
    ConsentStatus ConsentStatus);
