/*
 * Subscribes to the added and removed events of TotemBoostManager when the main view opens, and
 * appends each reported type to one of two lists. It shows nothing itself: callers check
 * HasTotemNotifications, read the lists and clear them. ForgetOldNews affects started totems only,
 * while ended ones wait until everything is cleared.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Collects started and ended totems until the player is in town and can be told.</summary>
public sealed class TotemStatusChangeTracker : ASingleton<TotemStatusChangeTracker>
{
    /// <summary>Seconds after which a boost that has started is no longer news.</summary>
    private const double LongestNews = 180;

    private double m_StartTime;

    public TotemStatusChangeTracker()
    {
        GameEventManager.AddObserver<MainViewHasOpenedEvent>(OnMainViewHasOpened);
    }

    public List<TotemModalState> AddedTotemQueue { get; } = [];

    public List<TotemModalState> RemovedTotemQueue { get; } = [];

    /// <summary>Forgets boosts that the player has used for a while.</summary>
    public void ForgetOldNews()
    {
        // All started totems share the time of the latest addition. With additions at 100 and 200
        // seconds, nothing is dropped at 290, and both go once the clock has passed 380.
        if (Runtime.Clock.RealTime - m_StartTime > LongestNews)
            AddedTotemQueue.Clear();
    }

    public static void OnAppLoad() => CreateIfNeeded();

    public bool HasTotemNotifications() => AddedTotemQueue.Count > 0 || RemovedTotemQueue.Count > 0;

    public void ClearTotemNotifications()
    {
        AddedTotemQueue.Clear();
        RemovedTotemQueue.Clear();
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<MainViewHasOpenedEvent>(OnMainViewHasOpened);
        StopListening();
        base.Destroy();
    }

    private void OnMainViewHasOpened(GameEvent gameEvent)
    {
        // The main view can open more than once. Detaching first keeps the handlers from being
        // attached twice, which would queue each totem twice.
        StopListening();
        TotemBoostManager.Instance.OnTotemsAdded += OnTotemsAdded;
        TotemBoostManager.Instance.OnTotemsRemoved += OnTotemsRemoved;
    }

    private void StopListening()
    {
        if (TotemBoostManager.InstanceOrNull is not { } totems)
            return;
        totems.OnTotemsAdded -= OnTotemsAdded;
        totems.OnTotemsRemoved -= OnTotemsRemoved;
    }

    private void OnTotemsAdded(TotemBoostType[] types)
    {
        m_StartTime = Runtime.Clock.RealTime;
        AddedTotemQueue.AddRange(types.Select(static type => new TotemModalState(type, isExpired: false)));
    }

    private void OnTotemsRemoved(TotemBoostType[] types) =>
        RemovedTotemQueue.AddRange(types.Select(static type => new TotemModalState(type, isExpired: true)));

    /// <summary>
    /// The collected news concerns the previous player and must not be shown to the next one.
    /// </summary>
    public override void ForgetPlayer() => ClearTotemNotifications();
}
