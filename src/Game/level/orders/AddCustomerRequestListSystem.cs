/*
 * Gives a location its order list as soon as it is tagged as a customer request location, by
 * creating an entity, loading its view and attaching it as a child.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates the order bubble of each table in advance.</summary>
public sealed class AddCustomerRequestListSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, new GameEntityTagAnyOfMatcher([GameEntityTag.CustomerRequestLocation]).Added());

    /// <summary>
    /// A location that already has a list is skipped, so tagging it again does not add a second
    /// one.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        CustomerStationUtils.HasCustomerRequestLocation(entity)
        && CustomerRequestLayoutUtils.FindList(entity, m_Context) is null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var location in entities)
        {
            var list = m_Context.CreateEntity();
            EntityAssetPoolerUtils.View(list, AssetInBundle.CustomerRequestList);
            EntityGameObjectUtils.AddChild(location, list, m_Context);
        }
    }
}
