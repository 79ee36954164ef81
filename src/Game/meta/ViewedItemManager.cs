using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// Knows what the player has looked at already, so that it no longer counts as new. The server keeps it; changes are
/// sent a little later, several at a time.
/// </summary>
public sealed class ViewedItemManager : ASingleton<ViewedItemManager>
{
    /// <summary>The server takes no more at once. The rest waits for the next time.</summary>
    private const int MostUpdates = 200;

    private readonly HashSet<int>[] m_ViewedItemSets_IntId =
        [.. Enum.GetValues<ViewedItemType_IntId>().Select(static _ => new HashSet<int>())];

    /// <summary>In the order in which they were made.</summary>
    private readonly List<ViewedItemUpdate> m_UncommittedUpdates = [];

    /// <summary>Sent, and not answered yet.</summary>
    private readonly List<ViewedItemRequest> m_Requests = [];

    private ViewedItemAutoCommitService? m_ViewedItemAutoCommitService;
    private bool m_IsSubscribedToAppLifecycleEvents;
    private bool m_DidRestoreUncommittedUpdatesFromDisk;

    /// <summary>Whose changes they are; empty before there is a player.</summary>
    private string m_PlayerId = "";

    public ViewedItemManager()
    {
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
        PlayerDataController.Instance.OnReloaded += OnPlayerReloaded;
        OnPlayerReloaded();
    }

    private IEnumerable<ViewedItemUpdate> UnconfirmedUpdates =>
        m_Requests.SelectMany(static request => request.updates).Concat(m_UncommittedUpdates);

    public int GetNumUncommittedChanges() => m_UncommittedUpdates.Count;

    public bool IsViewed(ViewedItemType_IntId itemType, int itemId) =>
        GetViewedItems(itemType)?.Contains(itemId) ?? false;

    /// <summary>Null for a type that there is not.</summary>
    public IReadOnlySet<int>? GetViewedItems(ViewedItemType_IntId itemType) => FindSet(itemType);

    /// <param name="viewed">False to let it count as new again.</param>
    public void MarkViewed(ViewedItemType_IntId itemType, int itemId, bool viewed)
    {
        if (FindSet(itemType) is not { } items || !Put(items, itemId, viewed))
            return;
        m_UncommittedUpdates.Add(new ViewedItemUpdate(itemType.ToString(), itemId, viewed));
        OnClientChangesMadeToViewedItems();
    }

    /// <summary>Whatever has been viewed as the second type now also counts as viewed as the first.</summary>
    public void MarkViewedWith(ViewedItemType_IntId itemType1, ViewedItemType_IntId itemType2)
    {
        foreach (var itemId in FindSet(itemType2)?.ToArray() ?? [])
            MarkViewed(itemType1, itemId, true);
    }

    /// <summary>Sends them now.</summary>
    public void CommitChanges()
    {
        if (m_UncommittedUpdates.Count == 0)
            return;
        var request = new ViewedItemRequest(
            [.. m_UncommittedUpdates.Take(MostUpdates)],
            (answered, _) => m_Requests.Remove((ViewedItemRequest)answered),
            (failed, _, _) => TakeBack((ViewedItemRequest)failed));
        m_UncommittedUpdates.RemoveRange(0, request.updates.Length);
        m_Requests.Add(request);
        SessionManager.Instance.ApiRequest(request);
    }

    /// <summary>From now on changes are sent in time, and kept when the game ends before.</summary>
    public void OnClientChangesMadeToViewedItems()
    {
        if (!m_IsSubscribedToAppLifecycleEvents && ApplicationQuitManager.InstanceExists)
        {
            ApplicationQuitManager.Instance!.OnQuit += PersistUncommittedChanges;
            m_IsSubscribedToAppLifecycleEvents = true;
        }
        if (m_ViewedItemAutoCommitService is not null)
            return;
        m_ViewedItemAutoCommitService = new ViewedItemAutoCommitService(this);
        ServicesManager.Instance.StartService(m_ViewedItemAutoCommitService, updateFrequency: 0.2f);
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnReloaded -= OnPlayerReloaded;
        if (m_IsSubscribedToAppLifecycleEvents && ApplicationQuitManager.InstanceExists)
            ApplicationQuitManager.Instance!.OnQuit -= PersistUncommittedChanges;
        ServicesManager.InstanceOrNull?.StopService(m_ViewedItemAutoCommitService);
        base.Destroy();
    }

    internal static string PathOf(string playerId) => $"/UncommittedViewedItems_{playerId}";

    /// <returns>Whether that is a change.</returns>
    private static bool Put(HashSet<int> items, int itemId, bool viewed) =>
        viewed ? items.Add(itemId) : items.Remove(itemId);

    private static void LogError(string message) =>
        DebugUtils.LogError($"ItemViewedTracker: {message}", maxRepetitions: 1);

    private HashSet<int>? FindSet(ViewedItemType_IntId itemType)
    {
        if (Enum.IsDefined(itemType))
            return m_ViewedItemSets_IntId[(int)itemType];
        LogError($"Invalid 'ItemTypeIntId' with integer value '{(int)itemType}'!");
        return null;
    }

    /// <summary>Changes that the server has not confirmed win over what it lists.</summary>
    private void OnPlayerReloaded()
    {
        if (PlayerDataController.Instance.Player is not { } player)
            return;
        m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
        if (!m_DidRestoreUncommittedUpdatesFromDisk)
            RestoreUncommittedChanges();
        m_DidRestoreUncommittedUpdatesFromDisk = true;

        ForgetItems();
        foreach (var item in player.ViewedItems)
            Apply(new ViewedItemUpdate(item.type, item.id, viewed: true));
        foreach (var update in UnconfirmedUpdates)
            Apply(update);
        if (m_UncommittedUpdates.Count > 0)
            OnClientChangesMadeToViewedItems();
    }

    private void Apply(ViewedItemUpdate update)
    {
        if (string.IsNullOrEmpty(update.type))
            LogError("ViewedItemUpdate.type must not be null or empty!");
        else if (string.IsNullOrEmpty(update.id))
            LogError("ViewedItemUpdate.id must not be null or empty!");
        else if (!Enum.GetNames<ViewedItemType_IntId>().Contains(update.type))
            // Another version of the game may know it.
            return;
        else if (int.TryParse(update.id, CultureInfo.InvariantCulture, out var itemId))
            Put(m_ViewedItemSets_IntId[(int)Enum.Parse<ViewedItemType_IntId>(update.type)], itemId, update.viewed);
        else
            LogError($"id '{update.id}' for ViewedItemUpdate of type '{update.type}' is NOT a valid integer!");
    }

    /// <summary>Before all that came later, which has to win.</summary>
    private void TakeBack(ViewedItemRequest request)
    {
        if (m_Requests.Remove(request))
            m_UncommittedUpdates.InsertRange(0, request.updates);
    }

    /// <summary>Not for a player who has just been deleted.</summary>
    private void PersistUncommittedChanges()
    {
        var updates = UnconfirmedUpdates.ToArray();
        if (updates.Length > 0 && m_PlayerId.Length > 0 && LocalSaveManager.Instance.GetPlayerId().Length > 0)
            LocalSaveManager.Save(PathOf(m_PlayerId), updates);
    }

    private void RestoreUncommittedChanges()
    {
        var path = PathOf(m_PlayerId);
        if (LocalSaveManager.TryLoad<ViewedItemUpdate[]>(path) is not { } updates)
            return;
        m_UncommittedUpdates.InsertRange(0, updates);
        LocalSaveManager.TryDelete(path);
    }

    /// <summary>Somebody else may play then.</summary>
    private void OnGameRestarted(GameEvent gameEvent)
    {
        PersistUncommittedChanges();
        ForgetItems();
        m_UncommittedUpdates.Clear();
        m_Requests.Clear();
        m_PlayerId = "";
        m_DidRestoreUncommittedUpdatesFromDisk = false;
    }

    private void ForgetItems()
    {
        foreach (var items in m_ViewedItemSets_IntId)
            items.Clear();
    }
}
