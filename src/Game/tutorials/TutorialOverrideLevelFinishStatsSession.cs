namespace Marrowick.Game;

/// <summary>Hearts that a tutorial sets in place of those collected. No tutorial does yet.</summary>
public readonly struct TutorialOverrideLevelFinishStatsSession(IReadOnlyDictionary<int, int>? heartsPerCharacter)
{
    private readonly IReadOnlyDictionary<int, int>? m_HeartsCollectedPerCustomer = heartsPerCharacter;

    public bool HasSession => m_HeartsCollectedPerCustomer is not null;

    public bool HasHearts => m_HeartsCollectedPerCustomer is { Count: > 0 };

    public bool HasHeartsForCharacter(int characterId) =>
        m_HeartsCollectedPerCustomer is { } hearts && hearts.ContainsKey(characterId);

    /// <summary>−1 without a session.</summary>
    public int GetHeartsForCharacter(int characterId) =>
        m_HeartsCollectedPerCustomer is { } hearts ? hearts.GetValueOrDefault(characterId) : -1;
}
