/*
 * Holds the player's consent choices and age flags as one immutable snapshot.
 */
namespace Marrowick.Game;

public sealed record ConsentStatus(
    bool NoticeAccepted,
    bool UnderAge,
    bool PreExistingUnderAge,
    bool Teen,
    bool BehavioralAdsAccepted,
    bool PersonalizationAccepted,
    bool AppTrackingTransparencyApplies,
    bool AppTrackingTransparencyAccepted);
