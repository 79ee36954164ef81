/*
 * Replaces the supply that a recipient station was given with a newly spawned one in the station's
 * container, once its Countdown has been removed while it is in Processing.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a processed supply available when the countdown is over.</summary>
public sealed class ProcessReceivedSupplyCountdownSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { isSupplyTransferRecipientStation: true, hasCountdown: false }
        && StationUtils.IsInState(entity, StationState.Processing);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var received = GameNodeUtils.FindFirst(
                station, m_Context, static entity => SupplyUtils.HasConfig(entity) && !entity.hasRequest);
            // A station that holds no matching supply, or one without a config, is skipped and
            // left as it is.
            if (received?.supply.config is not { } supply)
                continue;
            // The config was captured in supply above, so the spawn below does not need this
            // entity after it has gone to the pooler.
            GameNodeUtils.Remove(received, m_Context);
            EntityAssetPoolerUtils.Remove(received);
            if (GameNodeUtils.FindFirst(station, m_Context, ContainerUtils.HasContainer) is not { } container)
                continue;
            EntitySupplyUtils.SpawnInContainer(container, supply, m_Context, AssetInBundle.kSupply);
            StationUtils.TellOfRefill(supply);
        }
    }
}
