/*
 * Hands out the hearts per customer that a tutorial step's entity carries, reading them from the
 * entity on each call. Once the entity is disabled or has lost its component,
 * GetHeartsForCharacter gives -1. A character missing from an existing dictionary gives 0 instead,
 * and HasHeartsForCharacter tells that case from a real 0.
 */
namespace Marrowick.Game;

/// <summary>Hearts that a tutorial sets in place of those collected.</summary>
public struct TutorialOverrideLevelFinishStatsSession(TutorialEntity? step)
{
    private TutorialEntity? m_OverrideLevelFinishStatsEntity = step;

    /// <summary>
    /// Tests the reference alone, so it stays true after the step has ended, until ClearSession.
    /// </summary>
    public readonly bool HasSession => m_OverrideLevelFinishStatsEntity is not null;

    public readonly bool HasHearts => Hearts is { Count: > 0 };

    private readonly Dictionary<int, int>? Hearts =>
        m_OverrideLevelFinishStatsEntity is { isEnabled: true, hasOverrideLevelFinishStatsTutorialStep: true } step
            ? step.overrideLevelFinishStatsTutorialStep.heartsCollectedPerCustomer
            : null;

    public readonly bool HasHeartsForCharacter(int characterId) => Hearts?.ContainsKey(characterId) == true;

    /// <summary>Negative (−1) when nothing is set.</summary>
    public readonly int GetHeartsForCharacter(int characterId) =>
        Hearts is { } hearts ? hearts.GetValueOrDefault(characterId) : -1;

    public void ClearSession() => m_OverrideLevelFinishStatsEntity = null;
}
