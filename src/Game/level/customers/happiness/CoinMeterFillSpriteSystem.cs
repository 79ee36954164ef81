using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the sprite of the coin meter, which looks full only when the party is.</summary>
public sealed class CoinMeterFillSpriteSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string FillProperty = "_HorizontalFillPercent";

    /// <summary>Largest share shown before the meter is full. A smaller gap would be overlooked.</summary>
    private const float AlmostFull = 0.85f;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CoinMeterFill.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasCoinMeterFill: true, coinMeterFill.link: not null } && entity.coinMeterFill.renderer != null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var ratio = entity.coinMeterFill.link!.fillRatio;
            entity.coinMeterFill.renderer!.OwnMaterial.Set(
                FillProperty, ratio < 1 ? Math.Min(ratio, AlmostFull) : ratio);
        }
    }
}
