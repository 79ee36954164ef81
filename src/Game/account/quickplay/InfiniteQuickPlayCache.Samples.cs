/*
 * Puts sample sessions and level overrides in place of server data while mocking is on. The
 * setters store a choice and call RefreshCurrentStatus, which uses ApplyMockStatus to copy the
 * chosen samples and the simulated delay into the shared status. ResponseDelayAction then
 * postpones the completion by that delay.
 */
namespace Marrowick.Game;

/// <remarks>Mock data for developers, in place of server responses.</remarks>
public sealed partial class InfiniteQuickPlayCache
{
    private readonly InfiniteSession[] m_MockSessions = InfiniteSession.MockSampleForClientCheats();
    private bool m_IsMockingServerResponseEnabled;
    private int m_MockSessionIndex;

    /// <summary>Runs an action after a number of seconds.</summary>
    public Action<Action, float> ResponseDelayAction { get; set; } =
        static (action, seconds) => DelayedCallbackExecutor.Instance.Add(action, seconds);

    public bool IsMockingServerResponseEnabled() => m_IsMockingServerResponseEnabled;

    public void SetIsMockingServerResponseEnabled(bool isEnabled)
    {
        // Stops a listener that writes the same value back during a status update from starting
        // one refresh after another.
        if (m_IsMockingServerResponseEnabled == isEnabled)
            return;
        m_IsMockingServerResponseEnabled = isEnabled;
        RefreshCurrentStatus();
    }

    public bool IsMockingInteractable() =>
        IsUnlockedAndPopulated() && m_IsMockingServerResponseEnabled && !m_Status.isPendingServerResponse;

    public InfiniteSession[] GetMockSessions() => m_MockSessions;

    /// <summary>
    /// Returns -1 for an empty array, since the stored index of 0 would then point at nothing.
    /// </summary>
    public int GetSelectedIndexOfMockSessions() => m_MockSessions.Length > 0 ? m_MockSessionIndex : -1;

    public void SelectMockSessionByIndex(int index)
    {
        m_MockSessionIndex = index;
        RefreshCurrentStatus();
    }

    public void ApplyMockStatus()
    {
        // A positive delay makes UpdateStatus notify twice. With the initial 0.25, listeners first
        // see a pending response and a quarter of a second later the completed one.
        m_Status.addServerResponseDelay = m_Status.mockServerResponseDelay;
        ApplyMockSession();
        LevelOverrideSelector.ApplyMockLevelOverride();
    }

    public void ApplyMockSession()
    {
        if (m_IsMockingServerResponseEnabled && m_MockSessions.ElementAtOrDefault(m_MockSessionIndex) is { } sample)
            m_Status.session = sample;
    }
}
