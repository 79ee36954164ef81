/*
 * Runs the waiting line in passes triggered by level start, ended countdowns, changed wait places
 * and spawn commands. Execute takes a pending party from the announcer's spawner, sends it to the
 * last place, and lets the DestinationQueue fill the places with UpdateCustomerStateInLine as
 * callback. The callback sets each party's state by its place, and other code reads that state to
 * decide who can be seated or swapped. Initialize registers the observers that TearDown removes,
 * so the two must stay paired.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Manages the line: adds new parties at the end, closes gaps, and announces the next party while there is room.
/// </summary>
public sealed class CustomerWaitingSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly PartyAnnouncer m_Announcer = new(contexts.game);
    private readonly DestinationQueue m_DestinationQueue = new(contexts.game);
    private readonly Group<GameEntity> m_CustomerStations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_Clusters =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerWaitStationsCluster, GameMatcher.Node));

    public void Initialize()
    {
        m_Announcer.Initialize();
        if (LevelSelectionController.Instance.SelectedVenue is { } venue)
            m_DestinationQueue.Capacity = venue.initialQueueSize;
        GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnPayToContinueSucceeded);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    public void TearDown()
    {
        m_Announcer.Spawner.TearDown();
        GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnPayToContinueSucceeded);
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.LevelStarted.Added(), GameMatcher.Countdown.Removed(),
        GameMatcher.StopSpawningCustomers.Added(), GameMatcher.ForceCustomerSpawn.Added(), GameMatcher.Node.Added());

    /// <summary>
    /// Countdowns and nodes change on many kinds of entity, so this narrows the triggers to
    /// parties, wait places and the level's spawn flags.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasCustomerParty || entity.isLevelStarted || entity.isCustomerWaitStation
        || entity.isForceCustomerSpawn || entity.isStopSpawningCustomers;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var pending = m_Announcer.Spawner.GetPending(entities);
        foreach (var cluster in m_Clusters.GetEntities())
        {
            var positions = GameNodeUtils.FindAlloc(cluster, m_Context, CustomerUtils.IsCustomerWaitStation);
            m_DestinationQueue.Clamp(positions);
            // The new party joins before Fill, so the same pass can already move it up. Clearing
            // it keeps a second cluster from getting it too; without any place it stays pending in
            // the spawner.
            if (pending is not null && positions.Count > 0)
            {
                SendToBack(positions[^1], pending);
                m_Announcer.Spawner.ClearPending();
                pending = null;
            }
            if (m_DestinationQueue.Fill(positions, UpdateCustomerStateInLine) > 0)
                m_Announcer.TryAnnounce();
        }
    }

    private void OnPayToContinueSucceeded(GameEvent _) => m_Announcer.Spawner.Resume();

    /// <summary>Lets in the guests whom the tutorial kept outside.</summary>
    private void OnTutorialFinished(GameEvent _)
    {
        // The new entity triggers Execute through ForceCustomerSpawn. Before the level has started
        // nothing is needed, since LevelStarted is a trigger itself.
        if (m_Context.isLevelStarted)
            m_Context.CreateEntity().isForceCustomerSpawn = true;
    }

    /// <summary>
    /// A party in no active state is not sent anywhere. A tutorial may override the state:
    /// WaitingInLine walks to the last place, ThinkingAboutRequest goes straight to a table, and
    /// with another state the party stays where it is.
    /// </summary>
    private void SendToBack(GameEntity lastPosition, GameEntity customer)
    {
        if (!CustomerUtils.IsInActiveState(customer))
            return;
        var state = TutorialVariables.TryGetOverride("DefaultCustomerState", out string name)
            ? Supply.ParseCustomerState(name)
            : CustomerState.WaitingInLine;
        if (state == CustomerState.WaitingInLine)
            DestinationQueue.SendTo(customer, lastPosition, m_Context);
        else if (state == CustomerState.ThinkingAboutRequest)
            SeatForTutorial(customer);
    }

    /// <summary>
    /// Called by the queue for a place, and returns the parties there that have not left. In a line
    /// of three the states become ReadyToTravel, ReadyToSwap and WaitingInLine. At a service point
    /// the index is ignored, and the state changes when supplies are requested there.
    /// </summary>
    private List<GameEntity> UpdateCustomerStateInLine(GameEntity position, int index)
    {
        var customers = GameNodeUtils.FindAlloc(
            position, m_Context,
            entity => entity is { hasCustomerState: true, customerState.state: not CustomerState.Left });
        if (!position.isCustomerServicePoint)
        {
            SetStateIfExists(customers, index switch
            {
                0 => CustomerState.ReadyToTravel,
                1 => CustomerState.ReadyToSwap,
                _ => CustomerState.WaitingInLine,
            });
        }
        else if (CustomerServicePointUtils.HasCustomerServicePointAnyRequestedSupplies(m_Context, position))
        {
            SetStateIfExists(customers, CustomerState.WaitingForRequest);
            customers.ForEach(customer => customer.ReplaceFastServiceTimer(0, newVisibleOnScreen: false));
        }
        return customers;
    }

    private static void SetStateIfExists(List<GameEntity> customers, CustomerState state)
    {
        foreach (var customer in customers)
        {
            // Keeps a party that is on its way out from becoming ready for a table again.
            if (customer.customerState.state is not (CustomerState.None or CustomerState.Leaving))
                CustomerStationUtils.ReplaceCustomerState(customer, state);
        }
    }

    /// <summary>
    /// Seats the party at the tutorial's table, or at the first free one in the layout. If there is none, it stays
    /// where it is.
    /// </summary>
    private void SeatForTutorial(GameEntity customer)
    {
        var layout = CustomerStationUtils.GetSelectedLayoutElements();
        // The table assigned to this party id wins over the general override. If both are missing,
        // wanted is null and the name check below compares the name with itself, so any free table
        // in the layout will do.
        var wanted = TutorialState.GetStateVariableValue<Dictionary<int, string>>("AssignPartiesToTables")
            ?.GetValueOrDefault(customer.customerParty.partyId)
            ?? (TutorialVariables.TryGetOverride("TableSpawnName", out string table) ? table : null);
        foreach (var station in m_CustomerStations.GetEntities())
        {
            if (!GameEntityLink.HasViewObject(station) || !CustomerStationUtils.IsOccupiable(station, m_Context))
                continue;
            var name = station.view.gameObject!.Name;
            var isInLayout =
                layout.ContainsKey(name) || layout.ContainsKey(station.customerStation.customerStationName ?? "");
            if (!isInLayout || name != (wanted ?? name))
                continue;
            station.ReplaceVisited(customer.id.value);
            CustomerStationUtils.TryVisit(customer, station, m_Context);
            CustomerStationUtils.Occupy(customer, station, m_Context, multipleSlotMayOccupySingle: false);
            // Without this return the party would be seated at every further table that matches.
            return;
        }
    }
}
