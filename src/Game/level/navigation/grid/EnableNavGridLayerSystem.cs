using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A layer of a grid is in force while its entity is active.</summary>
public sealed class EnableNavGridLayerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Active.AddedOrRemoved(), GameMatcher.NavGridLayer.Added());

    protected override bool Filter(GameEntity entity) => NamesGrid(entity) || NamesGridAfterAskingView(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            entity.navGridLayer.navGrid!.SetLayerEnabled(entity.navGridLayer.layer, entity.isActive);
    }

    private static bool NamesGrid(GameEntity entity) => entity.hasNavGridLayer && entity.navGridLayer.navGrid != null;

    /// <summary>A view that names no grid looks for one only after it has brought its component.</summary>
    private static bool NamesGridAfterAskingView(GameEntity entity)
    {
        AComponentView<NavGridLayerComponent>.TryReplaceComponent(entity);
        return NamesGrid(entity);
    }
}
