/*
 * Adds each boost requested through an activateBoost component to the attendants and customer
 * stations, with a separate list of effect types for each group. Initialize also settles what
 * starts the level: the end of the start overlay, unless boosts are active and their listeners can
 * be loaded. TearDown undoes the subscription to that overlay.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Applies the selected boosts to all affected entities. The boosts are presented before the level starts; without any,
/// it starts after the start overlay.
/// </summary>
public sealed class ActivatePreselectedBoostSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private static readonly BoostEffect.Type[] s_AttendantTypes = [BoostEffect.Type.PimsyPathSpeedPercentModifier];

    private static readonly BoostEffect.Type[] s_CustomerStationTypes =
    [
        BoostEffect.Type.AlwaysColorMatch, BoostEffect.Type.AutoMod, BoostEffect.Type.AutoServe,
        BoostEffect.Type.FixedPartyOrderDelayInMilliseconds, BoostEffect.Type.FixedPartyProcessingInMilliseconds,
    ];

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Attendants = contexts.game.GetGroup(GameMatcher.Attendant);
    private readonly Group<GameEntity> m_CustomerStations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    public void Initialize()
    {
        m_Context.isAutoDeliverSupplies = false;
        // Removing a handler that is not there does nothing, so this keeps a repeated Initialize
        // from subscribing twice.
        LevelStartOverlayContainer.OnEnded -= StartLevel;
        // Otherwise the presentation of the boosts starts the level.
        if (!PlayerDataController.Instance.BoostConsumer.HasActiveItems() || !TryLoadBoostListeners())
            LevelStartOverlayContainer.OnEnded += StartLevel;
    }

    /// <summary>
    /// The event is static: a handler left on it would keep this system alive and later set the
    /// start flag in its old context.
    /// </summary>
    public void TearDown() => LevelStartOverlayContainer.OnEnded -= StartLevel;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ActivateBoost.Added());

    /// <summary>
    /// Execute relies on this check when it reads the boost as not null.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { hasActivateBoost: true, activateBoost.boost: not null };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var (boost, notification) = (entity.activateBoost.boost!, entity.activateBoost.notificationPrefab);
            // The single bar evaluates both sides. With a double one, the stations would miss the
            // boost whenever an attendant had just received it.
            var isNew = EntityBoostUtils.TryAddActiveBoost(boost, m_Attendants.GetEntities(), s_AttendantTypes)
                | EntityBoostUtils.TryAddActiveBoost(boost, m_CustomerStations.GetEntities(), s_CustomerStationTypes);
            // One notification for each boost, not for each entity that received it, and none if
            // nobody gained anything new.
            if (isNew && !string.IsNullOrEmpty(notification))
                InGameNotificationUtils.Add(StringManager.Instance.GetString(boost.locIdName), notification);
        }
    }

    private static bool TryLoadBoostListeners()
    {
        var path = VenueClientConfigManager.Instance.GetBoostListenersPath();
        // False for an invalid path or a failed load, and Initialize then falls back to the
        // overlay, so the level can still start.
        return path.IsValid && DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            path, instantiateIfPrefab: true, failSilently: false) != null;
    }

    private void StartLevel() => m_Context.isLevelStarted = true;
}
