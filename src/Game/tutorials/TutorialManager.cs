/*
 * Indexes tutorials by id, name and trigger, has their steps loaded, and runs the update that
 * starts them. New configs enter the lookups first and then go to the loader, whose callbacks
 * attach the steps and finally lift the lock and clear IsLoadingConfigs. Until then triggers can
 * queue up, but ServiceUpdate starts none of them. The service itself is started by the first main
 * view or bootstrap event after OnAppLoad.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps the player's tutorials, starts one when its trigger occurs, and restores the game's state at its end. Only one
/// runs at a time.
/// </summary>
public sealed partial class TutorialManager : AService<TutorialManager>, IVenuePauseOverrider
{
    private readonly TutorialConfigLoader m_TutorialConfigLoader = new();
    private readonly TutorialHttpController m_HttpController;
    private readonly TutorialEnterMapTriggerHandler m_EnterMapTriggerHandler;

    private readonly Dictionary<int, TutorialData> m_TutorialConfigs = [];
    private MapReminders? m_MapReminders;

    /// <summary>Tutorials by trigger, lowest id first.</summary>
    private readonly Dictionary<TutorialTrigger, List<TutorialData>> m_TutorialTriggerMap = [];

    /// <summary>
    /// The reverse of the trigger map, so that removing a tutorial touches only the lists it is in.
    /// </summary>
    private readonly Dictionary<int, List<TutorialTrigger>> m_TutorialIdToTriggersLookUp = [];
    private readonly Dictionary<string, int> m_TutorialNameToIdLookUp = [];

    /// <summary>Names of tutorials that can replace the key.</summary>
    private readonly Dictionary<string, List<string>> m_TutorialOverrides = [];

    /// <summary>
    /// Names of tutorials whose first step is DoesControlVenueLoadFlow. It is rebuilt when loading
    /// ends, as the steps are unknown before that.
    /// </summary>
    private readonly HashSet<string> m_ControlledVenueFlowTutorials = [];

    /// <summary>Ids of tutorials that failed to start. They stay blocked until a retry is allowed.</summary>
    private readonly HashSet<int> m_AbortedTutorialIds = [];

    public TutorialManager()
    {
        TutorialState.Initialize();
        m_TutorialConfigLoader.OnSingleTutorialStepsLoaded += OnTutorialStepsLoaded;
        m_TutorialConfigLoader.OnConfigAssetsLoaded += OnAllTutorialStepsAssetsLoaded;
        m_HttpController = new TutorialHttpController(
            OnTutorialsCurrentRequest, OnTutorialFinishRequest, OnTutorialClaimItemsRequest);
        m_EnterMapTriggerHandler = new TutorialEnterMapTriggerHandler(this);
        m_EnterMapTriggerHandler.OnTutorialWillBeShownFromEnterMap += OnTutorialWillBeShownFromEnterMap;
        AddListeners();
    }

    public IReadOnlyDictionary<int, TutorialData> TutorialConfigs => m_TutorialConfigs;

    /// <summary>Null before the service has started.</summary>
    public VenueReminders? VenueReminders { get; private set; }

    /// <summary>True while the tutorial list or the step files are loading.</summary>
    public bool IsLoadingConfigs { get; set; } = true;

    public static void OnAppLoad()
    {
        CreateIfNeeded();
        GameEventManager.AddObserver<MainViewHasOpenedEvent>(OnMainViewFirstOpened);
        GameEventManager.AddObserver<BootstrapModeStartedEvent>(OnMainViewFirstOpened);
    }

    /// <summary>Replaces the list of the player's tutorials.</summary>
    public void InitializeTutorialConfigs(TutorialConfig[]? tutorialConfigs)
    {
        // Aborted ids and override names outlive the replacement. A failed tutorial therefore
        // stays blocked, and an override whose name is no longer known is skipped when it is
        // looked up.
        m_TutorialConfigs.Clear();
        m_TutorialIdToTriggersLookUp.Clear();
        m_TutorialNameToIdLookUp.Clear();
        m_TutorialTriggerMap.Clear();
        AddTutorialConfigs(tutorialConfigs);
    }

    /// <summary>Adds tutorials. Known ones stay unchanged; null is ignored.</summary>
    public void AddTutorialConfigs(TutorialConfig[]? tutorialConfigs)
    {
        if (tutorialConfigs is null)
            return;
        var added = new Dictionary<int, TutorialData>();
        foreach (var config in tutorialConfigs)
        {
            if (config is null)
            {
                DebugUtils.LogError(
                    "Null tutorial config found. Continuing to next. This isn't expected and could be a symptom of "
                    + "network related issue.");
            }
            else if (!m_TutorialConfigs.ContainsKey(config.id))
            {
                // AddTutorial enters the id in m_TutorialConfigs at once, so a second config with
                // the same id in this array fails the test above and Add cannot meet a duplicate
                // key.
                added.Add(config.id, AddTutorial(config));
            }
        }
        if (added.Count == 0)
        {
            // With nothing new to load, the final step is run from here so that the lock is lifted
            // and listeners are told. If a load is under way and a tutorial still lacks steps,
            // that is left to the loader. An empty list counts as loaded, since All is true for no
            // items.
            if (!IsLoadingConfigs || m_TutorialConfigs.Values.All(static data => data.tutorialStepConfigs is not null))
                OnAllTutorialStepsAssetsLoaded();
            return;
        }
        // Set before the loader is called. If loading ended within that call, setting it
        // afterwards would leave it true and block every start.
        IsLoadingConfigs = true;
        UpdateTriggerMapFromAddedConfigs(added.Values);
        m_TutorialConfigLoader.OnTutorialConfigsLoaded(added);
    }

    public void RemoveTutorialConfigs(int[]? ids)
    {
        foreach (var id in ids ?? [])
        {
            if (!m_TutorialIdToTriggersLookUp.Remove(id, out var triggers))
                continue;
            // The id lookup and the trigger map are filled and cleared together, so each trigger
            // here has a list. A list may become empty but stays in the map, and a lookup then
            // finds no candidate.
            foreach (var trigger in triggers)
                m_TutorialTriggerMap[trigger].RemoveAll(data => data.tutorialConfig.id == id);
            if (m_TutorialConfigs.Remove(id, out var removed))
                m_TutorialNameToIdLookUp.Remove(removed.tutorialConfig.tutorialName);
        }
    }

    public override void ServiceStarted()
    {
        Runtime.Scenes.SceneLoaded += OnSceneLoaded;
        InitializeRegisteredObjects();
        m_MapReminders = new MapReminders();
        m_MapReminders.Initialize();
        VenueReminders = new VenueReminders();
        VenueReminders.Initialize();
    }

    public override void ServiceUpdate()
    {
        m_TutorialConfigLoader.Update();
        m_ActiveTutorial?.SeeIfTutorialAbortIsNeeded();
        m_ActiveTutorial?.SeeIfTargetIsGone();
        LeaveTownTutorialBehind();
        LeaveClosedWindowBehind();
        VenueReminders?.Update();
        m_MapReminders?.Update();
        // Comes last, so that it sees the queue and flags as the checks and reminders above have
        // left them.
        TryToStartNextAvailableTutorial();
    }

    public override void Destroy()
    {
        // Reminders exist only once ServiceStarted has run, hence the null checks.
        m_MapReminders?.Destroy();
        VenueReminders?.Destroy();
        RemoveListeners();
        StopWaitingForTutorialStepGameEvent();
        base.Destroy();
    }

    private static void OnMainViewFirstOpened(GameEvent gameEvent)
    {
        var services = ServicesManager.Instance;
        // Two events lead here, and the second must not start the service again.
        if (!services.IsServiceStarted(Instance))
            services.StartService(Instance, updateFrequency: -1, priorityOrder: 10000);
    }

    private TutorialData AddTutorial(TutorialConfig config)
    {
        var data = m_TutorialConfigs[config.id] = new TutorialData(config, null);
        m_TutorialNameToIdLookUp[config.tutorialName] = config.id;
        // Turns the relation round: if B overrides A, B is listed under A, so a check of A finds
        // what may replace it. The Contains test keeps B listed once when it is added again later.
        var overridden = new List<string>();
        data.GetTutorialNamesThisOverrides(overridden);
        foreach (var name in overridden)
        {
            if (!m_TutorialOverrides.TryGetValue(name, out var others))
                m_TutorialOverrides[name] = others = [];
            if (!others.Contains(config.tutorialName))
                others.Add(config.tutorialName);
        }
        return data;
    }

    /// <summary>
    /// Indexes tutorials by trigger. A tutorial may have several values for one trigger type: "1,1,8;1,1,9".
    /// </summary>
    private void UpdateTriggerMapFromAddedConfigs(IEnumerable<TutorialData> added)
    {
        foreach (var data in added)
        {
            var config = data.tutorialConfig;
            // The value "1,1,8;1,1,9" gives two triggers. Distinct matters for "1,1,8;1,1,8",
            // which would otherwise put the tutorial in one list twice.
            var triggers = m_TutorialIdToTriggersLookUp[config.id] =
            [
                .. config.triggerValue.Split(';').Distinct()
                    .Select(value => new TutorialTrigger(config.triggerType, value)),
            ];
            foreach (var trigger in triggers)
            {
                if (!m_TutorialTriggerMap.TryGetValue(trigger, out var candidates))
                    m_TutorialTriggerMap[trigger] = candidates = [];
                candidates.Add(data);
                // A lookup takes the first suitable candidate, so order is priority: ids 7 and
                // then 3 end up as 3, 7, and 3 is tried first.
                candidates.Sort(static (a, b) => a.tutorialConfig.id.CompareTo(b.tutorialConfig.id));
            }
        }
    }

    private void OnTutorialStepsLoaded(int id, TutorialStepConfig[] steps)
    {
        // Steps may arrive for a tutorial that was removed while they loaded; they are dropped.
        if (m_TutorialConfigs.TryGetValue(id, out var data))
            data.tutorialStepConfigs = steps;
    }

    private void OnAllTutorialStepsAssetsLoaded()
    {
        m_ControlledVenueFlowTutorials.Clear();
        m_ControlledVenueFlowTutorials.UnionWith(
            from data in m_TutorialConfigs.Values
            where data.tutorialStepConfigs is [{ stepType: TutorialStepType.DoesControlVenueLoadFlow }, ..]
            select data.tutorialConfig.tutorialName);
        // Unlock posts its own event while IsLoadingConfigs is still true. Listeners of the last
        // event find the lock open, the flag false and the flow names up to date.
        Unlock();
        IsLoadingConfigs = false;
        OnTutorialConfigsLoaded.Post();
    }
}
