using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Hides the coin meter of a party that has spent enough, and what the cook says about it.</summary>
public sealed class HideCoinMeterOnSatisfiedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Time in which the full meter can be seen.</summary>
    private const float Delay = 1.2f;

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasCoinMeterTarget && CoinMeterUtils.CustomerFull(entity)
        && CoinMeterUtils.FoundAnyCoinMeterFill(entity, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        HelperUtils.HideSpeechBubble(m_Context, "HelperOrdersUntilFull");
        foreach (var customer in entities)
            CoinMeterUtils.TryRemoveCustomerCoinMeter(customer, m_Context, Delay);
    }
}
