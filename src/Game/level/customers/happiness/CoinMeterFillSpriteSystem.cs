using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the sprite of the coin meter.</summary>
public sealed class CoinMeterFillSpriteSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string FillProperty = "_HorizontalFillPercent";

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CoinMeterFill.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasCoinMeterFill: true, coinMeterFill.link: not null } && entity.coinMeterFill.renderer != null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            entity.coinMeterFill.renderer!.OwnMaterial.Set(FillProperty, entity.coinMeterFill.link!.fillRatio);
    }
}
