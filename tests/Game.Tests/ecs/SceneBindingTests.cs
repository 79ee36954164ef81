/*
 * Checks three places where scene components and entities act on each other: a button that adds
 * its component, a grid layer that follows an entity, and a colour that replaces those of sprites.
 * The tests change one side, let a step pass where a system has to run, and read the other side.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SceneBindingTests : LevelTest
{
    [Fact]
    public void A_button_brings_its_component_at_a_click_and_not_before()
    {
        var made = SceneObject.Create("Boost", transform: new CanvasTransform());
        var button = made.AddComponent<Button>();
        var view = made.AddComponent<FrenzyBoostComponentButton>();
        var pushes = 0;
        Game.GetGroup(GameMatcher.FrenzyBoost).Entered += (_, _, _, _) => pushes++;
        Step();
        // Switching the object off and on must not count as a click.
        made.IsActive = false;
        made.IsActive = true;
        Assert.False(view.Entity.hasFrenzyBoost);

        button.Clicked.Raise();

        Assert.Equal((true, 1), (view.Entity.hasFrenzyBoost, pushes));
    }

    [Fact]
    public void A_layer_of_the_grid_blocks_while_its_entity_is_active()
    {
        var grid = SceneObject.Create("Grid").AddComponent<NavGrid>();
        // Marks the point 0,0 as blocked in layer 2 only, so the layer's state alone decides
        // whether it blocks.
        grid.BlockLayersForGridPoint(0, 0, NavGrid.GetLayerMaskFromIndex(2), isBlocking: true);
        Run(new EnableNavGridLayerSystem(Contexts));
        var gate = SceneObject.Create("Gate").AddComponent<NavGridLayerComponentView>();
        gate.m_Component.layer = 2;

        // Begins and ends inactive, so both switching on and switching off are seen.
        foreach (var isActive in (bool[])[false, true, false])
        {
            gate.Entity.isActive = isActive;
            Step(2);
            Assert.Equal(isActive, grid.IsGridPointBlocked(default, NavGrid.kAllLayers));
        }
    }

    [Fact]
    public void A_replacing_colour_spares_what_is_excluded_and_follows_clones_out_of_their_pool()
    {
        var (dim, pale) = (new Colour(0.2f, 0.4f, 0.6f), new Colour(1, 1, 1, 0.5f));
        var listener = SceneObject.Create("Dimmer").AddComponent<ReplacementShaderListener>();
        listener.view.m_ReplacementColor = dim;
        var table = SceneObject.Create("Table").AddComponent<SpriteRenderer>();
        var guest = SceneObject.Create("Guest", table.SceneObject).AddComponent<SpriteRenderer>();
        table.Colour = pale;
        var pool = Template("Cup", cup => cup.AddComponent<SpriteRenderer>());
        Run(new ReplacementShaderEventSystem(Game));
        Step();

        Ask(begins: true);
        // A repeated request must not take the replaced colour for the original one; a single end
        // further down has to bring back the pale table.
        Ask(begins: true);
        // The cup leaves the pool while the colour is being replaced, and takes it on without
        // being named in a request.
        var cup = pool.Get()!.GetComponent<SpriteRenderer>()!;
        // The table takes red, green and blue from dim but keeps its own alpha of 0.5, and the
        // excluded guest stays white below it.
        Assert.Equal((new Colour(0.2f, 0.4f, 0.6f, 0.5f), Colour.White, dim), (table.Colour, guest.Colour, cup.Colour));
        pool.Put(cup.SceneObject);
        Assert.Equal(Colour.White, cup.Colour);

        Ask(begins: false);
        cup = pool.Get()!.GetComponent<SpriteRenderer>()!;
        Assert.Equal((pale, Colour.White), (table.Colour, cup.Colour));

        // A cup that is cleared away while only the table has its colours back is clean when it returns.
        Game.CreateEntity().AddReplacementShader(true, [cup.Transform], [], false);
        Ask(begins: true);
        // This ends the table's request only; the cup was named in another one and stays dim.
        Ask(begins: false);
        Assert.Equal(dim, cup.Colour);
        pool.Put(cup.SceneObject);
        Game.CreateEntity().AddReplacementShader(false, [], [], true);
        Step();
        Assert.Equal(Colour.White, cup.Colour);

        // Sends one request on an entity of its own, with the table included and the guest
        // excluded, and lets the system take it up in one step.
        void Ask(bool begins)
        {
            Game.CreateEntity().AddReplacementShader(begins, [table.Transform], [guest.Transform], false);
            Step();
        }
    }
}
