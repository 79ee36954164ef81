/*
 * Checks how scene objects, their component views and entities are tied together, through linking,
 * pooling, removal and purging. Furnish builds the shared example, a table with a quantity of 3, a
 * hidden cup with an item view, and a cloth without any view. It serves once as a plain object in
 * the scene and once as the template of a pool.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class EntityViewTests : LevelTest
{
    [Fact]
    public void Objects_with_views_become_a_tree_of_entities_and_take_it_along_when_they_end()
    {
        var table = SceneObject.Draft("table");
        Furnish(table);
        table.Enter();
        Step();

        var entity = GameEntityLink.GetLinkedEntity(table)!;
        // Single holds because the cloth has no view and so gets no entity, while the cup gets one
        // although it is inactive.
        var cup = Assert.Single(GameNodeUtils.GetChildren(entity, Game));
        Assert.Equal(3, entity.quantity.amount);

        table.Destroy();
        Step();

        Assert.False(entity.isEnabled || cup.isEnabled);
    }

    [Fact]
    public void A_clone_out_of_the_pool_brings_its_authored_values_to_each_entity_also_where_it_is_hidden()
    {
        Template("table", Furnish);
        var first = Game.CreateEntity();
        var clone = EntityAssetPoolerUtils.View(first, "table");
        // Spoils the value on the first entity, so that the 3 read from the second one can only
        // come from the authored data.
        first.quantity.amount = 99;
        Step();
        EntityAssetPoolerUtils.Remove(first);

        var second = Game.CreateEntity();

        Assert.Same(clone, EntityAssetPoolerUtils.View(second, "table"));
        Assert.Equal(3, second.quantity.amount);
        Assert.Equal("cup", Assert.Single(GameNodeUtils.GetChildren(second, Game)).item.name);
        Assert.False(first.isEnabled);
    }

    [Fact]
    public void What_hangs_on_a_removed_entity_goes_back_to_its_own_pool()
    {
        var cups = Template("cup");
        var (tray, cup) = (Place("tray"), Game.CreateEntity());
        EntityAssetPoolerUtils.View(cup, "cup");
        EntityGameObjectUtils.AddChild(tray, cup, Game);

        // The tray was placed without a template and is destroyed, while the cup below it came
        // from a pool and must survive for the next Get.
        var gone = EntityAssetPoolerUtils.Remove(tray);
        Step();

        Assert.False(Live.Exists(gone));
        Assert.True(Live.Exists(cups.Pool.Get()));
    }

    [Fact]
    public void An_entity_outlives_the_object_that_it_has_left()
    {
        var old = SceneObject.Create("old");
        // Adding the view gives the old object its entity, which is then linked to the next object
        // before the old one is destroyed.
        var entity = old.AddComponent<ItemComponentView>().Entity;
        var next = SceneObject.Create("next");

        GameEntityLink.LinkEntity(next, entity);
        old.DestroyNow();

        Assert.Same(next, entity.view.gameObject);
    }

    [Fact]
    public void An_entity_whose_object_went_without_it_is_purged()
    {
        var (lost, kept) = (Place("lost"), Place("kept"));
        lost.view.gameObject!.DestroyNow();
        ExpectError("PurgeOrphanedEntities");

        GameEntityLink.PurgeOrphanedEntities();

        Assert.Equal((false, true), (lost.isEnabled, kept.isEnabled));
    }

    private static void Furnish(SceneObject table)
    {
        table.AddComponent<QuantityComponentView>().m_Component.amount = 3;
        var cup = SceneObject.Draft("cup", table);
        cup.AddComponent<ItemComponentView>().m_Component.name = "cup";
        cup.IsActive = false;
        SceneObject.Draft("cloth", table);
    }
}
