/*
 * Keeps the vaults last sent by the server and tells which one runs, which comes next and how long
 * it lasts. RefreshEvents asks the HTTP controller for the list; the answer clears
 * m_CurrentVaults, refills it in server order, copies each update to PlayerDataController and only
 * then raises OnVaultEventUpdated. StartEvent sends its request through the same controller, and
 * its answer goes into the player data before the same event is raised. The ids of the current and
 * the coming vault are kept in the preferences, apart from the server's list.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Vaults that fill up while the player plays, and the player's progress in them.</summary>
public sealed partial class VaultEventManager : ASingleton<VaultEventManager>
{
    private const string CurrentKey = "VaultEvent/current";
    private const string ComingSoonKey = "VaultEvent/coming_soon";
    private const string IntroShownKey = "VaultEvent/intro_modal_shown";

    /// <summary>By id, in server order.</summary>
    private readonly OrderedDictionary<int, VaultEventProgressUpdate> m_CurrentVaults = [];

    private readonly VaultEventHttpController m_HttpController;

    /// <summary>Seconds since startup; −1 before the first refresh.</summary>
    private double m_LastSyncTime = -1;

    public VaultEventManager()
    {
        m_HttpController = new VaultEventHttpController(OnStartEventRequestComplete, OnVaultEventDataRefreshComplete);
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
    }

    public event Action? OnVaultEventUpdated;

    public Action<bool>? OnVaultEventsUnlocked { get; set; }

    public bool VaultEventsUnlocked
    {
        get;
        // Listeners hear only of a change, and the new value is stored first so that they read it
        // here too.
        set
        {
            if (field == value)
                return;
            field = value;
            InvokeUtils.ProtectedInvoke(OnVaultEventsUnlocked, value);
        }
    }

    /// <summary>True once the server has answered.</summary>
    public bool IsInitialized { get; private set; }

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="forceRefresh">Ignores the minimum interval between requests.</param>
    public void RefreshEvents(bool forceRefresh = false)
    {
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var now = Runtime.Clock.RealTime;
        // With a cooldown of 30 and a refresh at second 100, a call at 120 is dropped and one at
        // 130 goes out. A forced call skips the test but restarts the interval as well.
        if (!forceRefresh && m_LastSyncTime > 0 && now - m_LastSyncTime < constants.vaultEventAPIRefreshCooldownSeconds)
            return;
        m_HttpController.IssueEventsRefreshRequest();
        m_LastSyncTime = now;
    }

    public void StartEvent(int eventid) => m_HttpController.IssueStartEventRequest(eventid);

    /// <summary>
    /// Remembers one vault at a time: marking another replaces it, and HasEventStarted is then
    /// false for the former.
    /// </summary>
    public void MarkEventStarted(int vaultEventId) => SetCurrentVaultInPlayerPrefs(vaultEventId);

    public bool HasEventStarted(int eventid) => eventid == GetCurrentVaultFromPlayerPrefs();

    /// <summary>
    /// Returns −1 when nothing has been stored.
    /// </summary>
    public int GetCurrentVaultFromPlayerPrefs() => Runtime.Preferences.GetInteger(CurrentKey, -1);

    public void SetCurrentVaultInPlayerPrefs(int vaultEventId) =>
        Runtime.Preferences.SetInteger(CurrentKey, vaultEventId);

    public int GetHasShownIntroModal() => Runtime.Preferences.GetInteger(IntroShownKey, -1);

    public void SetHasShownIntroModal(int shown) => Runtime.Preferences.SetInteger(IntroShownKey, shown);

    public void SetComingSoonVaultFromPlayerPrefs(int vaultEventId) =>
        Runtime.Preferences.SetInteger(ComingSoonKey, vaultEventId);

    /// <summary>
    /// Hands out the live dictionary, whose contents change with the next refresh.
    /// </summary>
    public IReadOnlyDictionary<int, VaultEventProgressUpdate> GetVaultEvents() => m_CurrentVaults;

    public VaultEvent? GetVaultEventWithId(int eventId) => m_CurrentVaults.GetValueOrDefault(eventId)?.m_VaultEvent;

    /// <summary>
    /// Needs both the switch in the constants and the player's own unlock; without constants the
    /// answer is false.
    /// </summary>
    public bool IsFeatureAvailable() =>
        StaticConfigController.Instance.GetConstants() is { vaultEventsEnabled: true }
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VaultEvents);

    /// <summary>
    /// Goes by the stored vault with the same id, not by the flag of the instance passed in.
    /// </summary>
    public bool IsEventActive(VaultEvent queryEvent) => GetVaultEventWithId(queryEvent.id)?.isActive == true;

    public bool IsAnEventActive() => GetFirstActiveVaultEvent() is not null;

    public VaultEvent? GetFirstActiveVaultEvent()
    {
        // Called each frame in town.
        var now = Now;
        // Walks by index and reads the time once, which keeps the call cheap. A vault still
        // flagged active but past its end date is skipped.
        for (var i = 0; i < m_CurrentVaults.Count; i++)
        {
            if (m_CurrentVaults.GetAt(i).Value.m_VaultEvent is { isActive: true } vault && GetEventTimeLeft(vault, now) > 0)
                return vault;
        }
        return null;
    }

    public bool IsEventComingSoon(int vaultEventId) => GetVaultEventWithId(vaultEventId) is { } vault && Now < vault.startDate;

    /// <summary>
    /// Returns the first match in server order, which need not be the one that starts soonest.
    /// </summary>
    public VaultEvent? GetFirstComingSoonVaultEvent() =>
        FindVault(vault => !vault.isActive && IsEventComingSoon(vault.id));

    /// <summary>In seconds. Returns the whole length before the start.</summary>
    public double GetEventTimeLeft(VaultEvent queryEvent, DateTime now) => Math.Max(
        (queryEvent.endDate - (IsEventActive(queryEvent) ? now : queryEvent.startDate)).TotalSeconds, 0);

    /// <summary>Seconds left at the current time; 0 for an unknown event.</summary>
    public double GetEventIdTimeLeft(int eventId) =>
        GetVaultEventWithId(eventId) is { } vault ? GetEventTimeLeft(vault, Now) : 0;

    /// <summary>In seconds; negative after the start.</summary>
    public double GetEventTimeUntilStart(VaultEvent queryEvent) => (queryEvent.startDate - Now).TotalSeconds;

    /// <summary>In seconds; −1 for an unknown event.</summary>
    public double GetEventIdTimeUntilStart(int eventId) =>
        GetVaultEventWithId(eventId) is { } vault ? GetEventTimeUntilStart(vault) : -1;

    /// <returns>Whether anything has changed.</returns>
    public bool UpdateFromVaultEventProgressUpdates(VaultEventProgressUpdate[]? progressUpdates)
    {
        // Adds or replaces by id and removes nothing. Null counts as empty and returns false;
        // raising the event is left to the caller.
        foreach (var update in progressUpdates ?? [])
        {
            PlayerDataController.Instance.UpdateVaultData(update);
            UpdateLocalEvent(update);
        }
        return progressUpdates is { Length: > 0 };
    }

    public void SendEventUpdatedEvent() => InvokeUtils.ProtectedInvoke(OnVaultEventUpdated);

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        base.Destroy();
    }

    /// <summary>
    /// Entries without a vault are dropped before the test, so isMeant never receives null.
    /// </summary>
    private VaultEvent? FindVault(Func<VaultEvent, bool> isMeant) =>
        m_CurrentVaults.Values.Select(static update => update.m_VaultEvent).OfType<VaultEvent>().FirstOrDefault(isMeant);

    private void UpdateLocalEvent(VaultEventProgressUpdate update) => m_CurrentVaults[update.id] = update;

    private void OnVaultEventDataRefreshComplete(bool succeeded, VaultEventProgressUpdate[] updates)
    {
        // Emptied first so that vaults missing from the answer disappear and the order is again
        // the server's.
        m_CurrentVaults.Clear();
        UpdateFromVaultEventProgressUpdates(updates);
        IsInitialized = true;
        SendEventUpdatedEvent();
    }

    private void OnStartEventRequestComplete(bool succeeded, VaultEventProgressUpdate? update)
    {
        if (!succeeded || update?.m_VaultEvent is null)
            return;
        PlayerDataController.Instance.UpdateVaultData(update);
        SendEventUpdatedEvent();
    }

    private void OnFeatureUnlocked(GameEvent gameEvent)
    {
        // The observer is called for every unlocked feature, so the others are filtered out here.
        if (((FeatureUnlockedEvent)gameEvent).UnlockType != FeatureUnlockType.VaultEvents)
            return;
        VaultEventsUnlocked = true;
        // Forced because a refresh shortly before the unlock would otherwise hold this one back.
        RefreshEvents(forceRefresh: true);
    }
}
