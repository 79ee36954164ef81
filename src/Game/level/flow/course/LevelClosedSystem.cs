/*
 * Decides when the venue takes no more parties and records it as isLevelClosed on an entity that
 * it creates in Initialize and destroys in TearDown. Timed levels close when the timer ends and
 * show the closed sign; customer levels close when the customer counter reaches the target plus
 * any extra customers. A successful pay-to-continue arrives as a game event rather than through
 * the collector, and OnContinued opens the level again.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops new parties when time is up or all announced parties have arrived.</summary>
public sealed class LevelClosedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    public const string kClosedTextTag = "LevelClosedText";

    private readonly Group<GameEntity> m_MoreCustomers = contexts.game.GetGroup(GameMatcher.MoreCustomersEffect);
    private GameEntity? m_LevelClosedEntity;
    private SceneObject? m_Sign;
    private int m_NumExtraCustomers;

    private static Level? SelectedLevel => LevelSelectionController.Instance.SelectedLevel;

    public void Initialize()
    {
        m_LevelClosedEntity = contexts.game.CreateEntity();
        m_Sign = Runtime.Scenes.FindTagged(kClosedTextTag);
        GameObjectUtils.LazySetActive(m_Sign, false);
        m_NumExtraCustomers = 0;
        GameEventManager.AddObserver<OnPayToContinueSucceededEvent>(OnContinued);
    }

    public void TearDown()
    {
        GameEventManager.RemoveObserver<OnPayToContinueSucceededEvent>(OnContinued);
        GameEntityLink.Destroy(m_LevelClosedEntity);
        (m_LevelClosedEntity, m_Sign) = (null, null);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context,
        GameMatcher.LevelTimerStarted.Added(),
        GameMatcher.LevelTimerEnded.Added(),
        GameMatcher.CustomerCounter.Added(),
        GameMatcher.PayToContinue.Added());

    /// <summary>
    /// The selected level decides which triggers count: a customer level reacts to the counter
    /// only, a timed level to pay-to-continue or to its own level entity with a clock that is
    /// running or has ended.
    /// </summary>
    protected override bool Filter(GameEntity entity) => SelectedLevel?.endConditionType switch
    {
        Level.EndConditionType.customers => entity.hasCustomerCounter,
        Level.EndConditionType.seconds when entity.hasPayToContinue => true,
        Level.EndConditionType.seconds =>
            entity is { hasLevel: true, hasView: true } && (entity.hasCountdown || entity.isLevelTimerEnded),
        _ => false,
    };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Only the first entity of a batch is examined.
        var entity = entities[0];
        if (entity.hasPayToContinue)
        {
            // The offer to continue covers most of the sign.
            if (entity.payToContinue.state is PayToContinueState.Started or PayToContinueState.Failed)
                GameObjectUtils.LazySetActive(m_Sign, entity.payToContinue.state == PayToContinueState.Failed);
        }
        else if (entity.hasCustomerCounter)
        {
            // Counted at the first counter change rather than in Initialize, and again at each
            // change while the result is 0. With a target of 10 and 2 extra customers, the level
            // closes when the counter reaches 12.
            if (m_NumExtraCustomers == 0)
                m_NumExtraCustomers = CountExtraCustomers();
            if (entity.customerCounter.value >= SelectedLevel!.endConditionTarget + m_NumExtraCustomers)
                m_LevelClosedEntity!.isLevelClosed = true;
        }
        else if (entity.isLevelTimerEnded)
        {
            // Clearing this flag makes RemoveTappedIfLevelIsNotPlayingSystem discard taps;
            // StartLevelSystem sets it again if the player continues.
            contexts.game.isLevelStarted = false;
            m_LevelClosedEntity!.isLevelClosed = true;
            GameObjectUtils.LazySetActive(m_Sign, true);
        }
    }

    private int CountExtraCustomers() =>
        (int)(m_MoreCustomers.First?.moreCustomersEffect.value ?? 0)
        + (TutorialManager.Instance.InTutorialMode
            ? TutorialState.GetStateVariableValue<int>(TutorialState.ExtraCustomerCount)
            : 0);

    private void OnContinued(GameEvent gameEvent)
    {
        m_LevelClosedEntity!.isLevelClosed = false;
        GameObjectUtils.LazySetActive(m_Sign, false);
        // Only bought customers raise the limit. They are added to the earlier extras, so repeated
        // purchases accumulate.
        if (gameEvent is OnPayToContinueSucceededEvent
            {
                ContinueType: OnPayToContinueSucceededEvent.PayToContinueType.Customers,
            } bought)
            m_NumExtraCustomers += bought.ExtraCount;
    }
}
