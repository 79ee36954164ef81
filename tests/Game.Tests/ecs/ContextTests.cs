/*
 * Checks that entity ids keep rising after entities are destroyed, that a publisher makes a new
 * entity once its old one is gone, and that components can be printed.
 */
namespace Marrowick.Game.Tests;

public sealed class ContextTests : GameTest
{
    [Fact]
    public void An_id_is_never_given_twice_and_a_publisher_outlives_its_entity()
    {
        var game = Contexts.sharedInstance.game;
        var publisher = new GameContextPublisher(game);
        Assert.Null(publisher.Get());
        var first = publisher.GetOrCreate();
        var id = first.id.value;
        Assert.Same(first, game.GetEntityWithId(id));
        Assert.Same(first, publisher.GetOrCreate());

        game.DestroyAllEntities();

        Assert.Null(game.GetEntityWithId(id));
        Assert.True(publisher.GetOrCreate().id.value > id);
    }

    [Fact]
    public void An_entity_can_be_described_whatever_empty_component_it_carries()
    {
        // Nothing is filled in after construction, so ToString has to cope with fields at their
        // defaults.
        foreach (var type in GameComponentsLookup.componentTypes)
            Assert.NotEmpty(Activator.CreateInstance(type)!.ToString()!);
    }
}
