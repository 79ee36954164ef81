using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// Stores what the player has already seen, and so no longer counts as new. Changes are sent to the server later, in
/// batches.
/// </summary>
public sealed class ViewedItemManager : ASingleton<ViewedItemManager>
{
    /// <summary>Maximum number of updates that the server accepts per request.</summary>
    private const int MostUpdates = 200;

    private readonly HashSet<int>[] m_ViewedItemSets_IntId =
        [.. Enum.GetValues<ViewedItemType_IntId>().Select(static _ => new HashSet<int>())];

    /// <summary>In chronological order.</summary>
    private readonly List<ViewedItemUpdate> m_UncommittedUpdates = [];

    /// <summary>Requests without a response yet.</summary>
    private readonly List<ViewedItemRequest> m_Requests = [];

    private ViewedItemAutoCommitService? m_ViewedItemAutoCommitService;
    private bool m_IsSubscribedToAppLifecycleEvents;
    private bool m_DidRestoreUncommittedUpdatesFromDisk;

    /// <summary>Id of the player who made the changes; empty before the login.</summary>
    private string m_PlayerId = "";

    public ViewedItemManager()
    {
        PlayerDataController.Instance.OnReloaded += OnPlayerReloaded;
        OnPlayerReloaded();
    }

    private IEnumerable<ViewedItemUpdate> UnconfirmedUpdates =>
        m_Requests.SelectMany(static request => request.updates).Concat(m_UncommittedUpdates);

    public int GetNumUncommittedChanges() => m_UncommittedUpdates.Count;

    public bool IsViewed(ViewedItemType_IntId itemType, int itemId) =>
        GetViewedItems(itemType)?.Contains(itemId) ?? false;

    /// <summary>Returns null for an unknown type.</summary>
    public IReadOnlySet<int>? GetViewedItems(ViewedItemType_IntId itemType) => FindSet(itemType);

    /// <param name="viewed">False marks the item as new again.</param>
    public void MarkViewed(ViewedItemType_IntId itemType, int itemId, bool viewed)
    {
        if (FindSet(itemType) is not { } items || !Put(items, itemId, viewed))
            return;
        m_UncommittedUpdates.Add(new ViewedItemUpdate(itemType.ToString(), itemId, viewed));
        OnClientChangesMadeToViewedItems();
    }

    /// <summary>Marks everything seen as the second type as seen for the first type too.</summary>
    public void MarkViewedWith(ViewedItemType_IntId itemType1, ViewedItemType_IntId itemType2)
    {
        foreach (var itemId in FindSet(itemType2)?.ToArray() ?? [])
            MarkViewed(itemType1, itemId, true);
    }

    /// <summary>Sends pending changes at once.</summary>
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

    /// <summary>Starts the automatic sending, and keeps pending changes when the game quits.</summary>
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
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnReloaded -= OnPlayerReloaded;
        if (m_IsSubscribedToAppLifecycleEvents && ApplicationQuitManager.InstanceExists)
            ApplicationQuitManager.Instance!.OnQuit -= PersistUncommittedChanges;
        ServicesManager.InstanceOrNull?.StopService(m_ViewedItemAutoCommitService);
        base.Destroy();
    }

    internal static string PathOf(string playerId) => $"/UncommittedViewedItems_{playerId}";

    /// <returns>Whether the set has changed.</returns>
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

    /// <summary>Applies unconfirmed changes on top of the server's list.</summary>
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
            // Another version of the game may know the type.
            return;
        else if (int.TryParse(update.id, CultureInfo.InvariantCulture, out var itemId))
            Put(m_ViewedItemSets_IntId[(int)Enum.Parse<ViewedItemType_IntId>(update.type)], itemId, update.viewed);
        else
            LogError($"id '{update.id}' for ViewedItemUpdate of type '{update.type}' is NOT a valid integer!");
    }

    /// <summary>Puts the updates of a failed request back in front, because later ones take precedence.</summary>
    private void TakeBack(ViewedItemRequest request)
    {
        if (m_Requests.Remove(request))
            m_UncommittedUpdates.InsertRange(0, request.updates);
    }

    /// <summary>Skipped for a player who has just been deleted.</summary>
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

    public override void ForgetPlayer()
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
