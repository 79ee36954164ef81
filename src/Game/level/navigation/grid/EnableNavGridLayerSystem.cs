using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Enables a grid layer while its entity is active.</summary>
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

    /// <summary>
    /// Updates the component from its view first, since the view determines a missing grid only then.
    /// </summary>
    private static bool NamesGridAfterAskingView(GameEntity entity)
    {
        AComponentView<NavGridLayerComponent>.TryReplaceComponent(entity);
        return NamesGrid(entity);
    }
}
