/*
 * Exposes up to three recommended upgrade ids from a tutorial step's entity. All of them go
 * through Step, which is null once the entity is disabled or has lost its component, so the ids
 * then fall back to -1.
 */
namespace Marrowick.Game;

/// <summary>Recommendations of a venue's store, set by a tutorial.</summary>
public struct TutorialVenueStoreRecSession(TutorialEntity? step)
{
    private TutorialEntity? m_OverrideVenueStoreRecEntity = step;

    public readonly bool HasSession => m_OverrideVenueStoreRecEntity is not null;

    /// <summary>
    /// The id -1 means no recommendation, whether the step is gone or holds -1 itself. An id of 0
    /// counts as a recommendation.
    /// </summary>
    public readonly bool HasCoinUpgradeRec => CoinUpgradeRecId != -1;

    public readonly bool HasSpeedUpgradeRec => SpeedUpgradeRecId != -1;

    public readonly bool HasHeartUpgradeRec => HeartUpgradeRecId != -1;

    public readonly int CoinUpgradeRecId => Step?.coinUpgradeId ?? -1;

    public readonly int SpeedUpgradeRecId => Step?.speedUpgradeId ?? -1;

    public readonly int HeartUpgradeRecId => Step?.heartsUpgradeId ?? -1;

    private readonly OverrideVenueStoreRecTutorialStepComponent? Step =>
        m_OverrideVenueStoreRecEntity is { isEnabled: true, hasOverrideVenueStoreRecTutorialStep: true } step
            ? step.overrideVenueStoreRecTutorialStep
            : null;

    public void ClearSession() => m_OverrideVenueStoreRecEntity = null;
}
