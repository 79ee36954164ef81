namespace Marrowick.Game;

/// <summary>Sends changes once there have been no new ones for a while, but never during a shift.</summary>
public sealed class ViewedItemAutoCommitService(ViewedItemManager viewedItemManager) : IService
{
    private const double AutoCommitDelay = 15;

    private int m_LastKnownNumUncommittedChanges;
    private DateTime m_LastKnownUncommittedChangesTime;

    public void ServiceStarted() { }

    public void ServiceStopped() { }

    public void ServiceUpdate()
    {
        if (SceneManager.Instance.GameplayInProgress)
            return;
        var count = viewedItemManager.GetNumUncommittedChanges();
        var now = ServerTimeController.Instance.GetServerDateTime();
        // The clock may have been set back.
        if (count != m_LastKnownNumUncommittedChanges || now < m_LastKnownUncommittedChangesTime)
        {
            (m_LastKnownNumUncommittedChanges, m_LastKnownUncommittedChangesTime) = (count, now);
        }
        else if (count > 0 && (now - m_LastKnownUncommittedChangesTime).TotalSeconds >= AutoCommitDelay)
        {
            (m_LastKnownNumUncommittedChanges, m_LastKnownUncommittedChangesTime) = (0, now);
            viewedItemManager.CommitChanges();
        }
    }
}
