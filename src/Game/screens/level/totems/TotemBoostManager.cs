/*
 * Keeps one TotemBoostSession for each active boost type. The opening of the main view starts the
 * service and runs the first update; later updates of the player data or the static config rebuild
 * the sessions from the player's record, and ServiceUpdate drops totems as they expire.
 * m_TotemSessions holds the current state and m_PreviousTypeSet the types already accounted for,
 * so comparing the two yields what OnTotemsAdded and OnTotemsRemoved report. OnTotemsUpdate comes
 * after them with the full list.
 */
namespace Marrowick.Game;

/// <summary>
/// Timed boosts (totems), which run independently of what the player does. The server grants them; this service knows
/// which are active and notifies listeners.
/// </summary>
public sealed class TotemBoostManager : AService<TotemBoostManager>
{
    private const int PriorityOrder = 10000;

    /// <summary>Sessions in the order of the player's record.</summary>
    private readonly Dictionary<TotemBoostType, TotemBoostSession> m_TotemSessions = [];

    /// <summary>Types that listeners have already been told about.</summary>
    private readonly HashSet<TotemBoostType> m_PreviousTypeSet = [];

    /// <summary>False at the start of the game, so that totems that are already active are not announced.</summary>
    private bool m_AddedNotificationEnabled;

    private Action<TotemBoostType[]>? m_OnTotemsUpdate;

    public TotemBoostManager() => GameEventManager.AddObserver<MainViewHasOpenedEvent>(OnMainViewFirstOpened);

    public event Action<TotemBoostType[]>? OnTotemsAdded;

    public event Action<TotemBoostType[]>? OnTotemsRemoved;

    /// <summary>Raised after each change with all active types. New listeners are called at once.</summary>
    public event Action<TotemBoostType[]> OnTotemsUpdate
    {
        add
        {
            // Removing the handler first means that subscribing twice does not make it run twice
            // for each change.
            m_OnTotemsUpdate -= value;
            m_OnTotemsUpdate += value;
            InvokeUtils.ProtectedInvoke(value, GetActiveTypes());
        }
        remove => m_OnTotemsUpdate -= value;
    }

    public static void OnAppLoad() => CreateIfNeeded();

    public bool GetIsTotemBoostActive(TotemBoostType type) => m_TotemSessions.ContainsKey(type);

    /// <summary>Sorted by end time, earliest first.</summary>
    public TotemBoostType[] GetActiveTypes() =>
        [.. m_TotemSessions.Values.OrderBy(static session => session.TotalTimeLeft).Select(static totem => totem.Type)];

    /// <summary>Returns seconds; −1 for an inactive type.</summary>
    public long GetTotemBoostTotalTimeLeft(TotemBoostType type) =>
        m_TotemSessions.TryGetValue(type, out var session) ? session.TotalTimeLeft : -1;

    public string GetTotemLocNameId(TotemBoostType type) => FindConfig(type)?.nameLocId ?? "";

    public string GetTotemLocDescId(TotemBoostType type) => FindConfig(type)?.descLocId ?? "";

    public string GetTotemName(TotemBoostType type) => StringManager.Instance.GetString(GetTotemLocNameId(type));

    public string GetTotemDesc(TotemBoostType type) => StringManager.Instance.GetString(GetTotemLocDescId(type));

    public AssetInfo? GetTotemBoostBannerAssetInfo(TotemBoostType type) => FindConfig(type)?.GetIcon("banner");

    public override void ServiceStarted()
    {
        PlayerDataController.Instance.OnUpdated += UpdateTotemTracking;
        StaticConfigController.Instance.OnLoaded += UpdateTotemTracking;
    }

    public override void ServiceUpdate()
    {
        // Listeners are told even if the expired totem's type lives on through another totem,
        // because the remaining times and their order can differ.
        if (EndExpired())
            SendTotemUpdateFromSessions();
    }

    public override void ServiceStopped()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateTotemTracking;
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= UpdateTotemTracking;
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<MainViewHasOpenedEvent>(OnMainViewFirstOpened);
        base.Destroy();
    }

    private static TotemBoost? FindConfig(TotemBoostType type)
    {
        var found = new List<TotemBoost>();
        // The controller fills the list that is passed in, and only its first entry counts.
        // Without an entry the result is null, which the callers turn into an empty text ID or a
        // null banner.
        StaticConfigController.Instance.GetTotemBoostsByType(type, found);
        return found.FirstOrDefault();
    }

    private void OnMainViewFirstOpened(GameEvent gameEvent)
    {
        ServicesManager.Instance.StartService(this, -1, PriorityOrder);
        UpdateTotemTracking();
    }

    private void UpdateTotemTracking()
    {
        // Config and player data may arrive in either order. The earlier event returns here, and
        // the later one does the work.
        if (!StaticConfigController.Instance.IsConfigLoaded
            || PlayerDataController.Instance is not { IsLoaded: true, Player: { } player })
            return;
        // Must come before Clear, because expiry is detected on the old sessions and only
        // RemoveEnded raises OnTotemsRemoved. The rebuild below skips expired totems without
        // reporting them.
        EndExpired();
        m_TotemSessions.Clear();
        var now = ServerTimeController.Instance.GetServerTimeMS();
        foreach (var totem in player.TotemBoosts.Where(totem => totem.expiration > now))
        {
            // Totems of the same type share a session, and their times are added up. Two Frenzy
            // totems with 60 and 90 seconds left give 150, so Frenzy is sorted after a type with
            // 120.
            if (!m_TotemSessions.TryGetValue(totem.type, out var session))
                m_TotemSessions.Add(totem.type, session = new TotemBoostSession(totem.type));
            session.AddTotem(totem);
        }
        SendTotemAddEvent();
        SendTotemUpdateFromSessions();
    }

    /// <summary>Removes expired totems. A type ends with its last totem.</summary>
    private bool EndExpired()
    {
        if (m_TotemSessions.Count == 0)
            return false;
        var hasChanged = false;
        // The operator |= evaluates its right side in any case, so each session drops its expired
        // totems. A short-circuiting || would skip the sessions after the first change.
        foreach (var session in m_TotemSessions.Values)
            hasChanged |= session.Update();
        if (hasChanged)
            RemoveEnded();
        return hasChanged;
    }

    private void RemoveEnded()
    {
        var ended = m_TotemSessions.Values.Where(static session => session.IsOver).Select(static totem => totem.Type);
        // The query reads lazily from the dictionary that this loop changes, so its results are
        // copied first.
        foreach (var type in ended.ToArray())
            m_TotemSessions.Remove(type);
        // Only types that were recorded before are reported. With Frenzy and EpisodeCurrency
        // recorded and only EpisodeCurrency still in a session, the result is Frenzy. It leaves
        // the set before the event is raised, so a later Frenzy totem counts as added again.
        var known = m_PreviousTypeSet.Where(type => !m_TotemSessions.ContainsKey(type)).ToArray();
        m_PreviousTypeSet.ExceptWith(known);
        if (known.Length > 0)
            InvokeUtils.ProtectedInvoke(OnTotemsRemoved, known);
    }

    private void SendTotemAddEvent()
    {
        // With Frenzy recorded and both Frenzy and EpisodeCurrency in sessions, only
        // EpisodeCurrency is added. The first call records the types silently and then enables the
        // event for later calls.
        var added = m_TotemSessions.Keys.Except(m_PreviousTypeSet).ToArray();
        m_PreviousTypeSet.Clear();
        m_PreviousTypeSet.UnionWith(m_TotemSessions.Keys);
        if (m_AddedNotificationEnabled && added.Length > 0)
            InvokeUtils.ProtectedInvoke(OnTotemsAdded, added);
        m_AddedNotificationEnabled = true;
    }

    private void SendTotemUpdateFromSessions() => InvokeUtils.ProtectedInvoke(m_OnTotemsUpdate, GetActiveTypes());
}
