using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Lets the cook warn of guests who spoil the mood of their neighbours. He does so when they order, twice in each run of
/// the game.
/// </summary>
public sealed class SaySpoilsMoodsOnOrderSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const int Enough = 2;

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        CustomerUtils.HasCustomerState(entity, CustomerState.WaitingForRequest)
        && GameNodeUtils.FoundAny(entity, m_Context, SpoilsMoods);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (GameState.Of<Warnings>().Number++ >= Enough)
            return;
        HelperUtils.AddSpeechBubble(m_Context, "HelperSpoilsMoods");
    }

    private static bool SpoilsMoods(GameEntity member) => member is
    {
        hasAreaOfEffectBoost: true,
        areaOfEffectBoost: { instant: false, boost.effects: [{ type: BoostEffect.Type.SetHappinessPercent }] },
    };

    private sealed class Warnings
    {
        public int Number { get; set; }
    }
}
