/*
 * Checks small systems, one to a test: removal after a delay or on a tap, sizing of supply
 * sprites, fill materials, and objects that depend on the chapter. Each test registers its system,
 * places entities with the components that system looks for, and steps before reading the result.
 * No kitchen is needed, so the class builds on LevelTest directly.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SpriteAndRemovalTests : LevelTest
{
    [Fact]
    public void A_delay_runs_only_while_the_level_does_and_takes_the_children_along()
    {
        Run(new DelayedDestroySystem(Contexts));
        Step();
        var owner = Place("Owner");
        var puff = Place("Puff", owner);
        puff.AddDelayedDestroy(0.5f);
        // Its own delay of 9 would keep the spark alive far beyond this test, so an empty group at
        // the end shows that it went with its parent.
        Place("Spark", puff).AddDelayedDestroy(9);

        Game.isPaused = true;
        Pass(5);
        Game.isPaused = false;
        Pass(0.2f);
        Pass(0.2f);
        // The 5 paused seconds do not count: 0.5 - 0.2 - 0.2 leaves 0.1, and the next 0.2 uses
        // that up. The tolerance absorbs float rounding.
        Assert.Equal(0.1f, puff.delayedDestroy.delay, 0.001f);
        Pass(0.2f);

        Assert.Equal((0, 0), (Game.GetGroup(GameMatcher.DelayedDestroy).Count, owner.node.childrenIds.Length));

        // No DeltaTimeSystem is registered here, so the time of a step is set by hand.
        void Pass(float seconds)
        {
            Contexts.input.ReplaceDeltaTime(seconds);
            Step();
        }
    }

    [Fact]
    public void The_next_tap_removes_what_waits_for_it_with_all_below_that()
    {
        Run(new DestroyOnNextTapSystem(Contexts));
        var hint = Place("Hint");
        // Parent and child both carry the flag, so removing the hint also takes away an entity
        // that is itself waiting for removal.
        Place("Arrow", hint).isDestroyOnNextTap = hint.isDestroyOnNextTap = true;
        var (waiting, table) = (Game.GetGroup(GameMatcher.DestroyOnNextTap), Place("Table"));
        Step();
        Assert.Equal(2, waiting.Count);

        Game.isTapDuringThisFrame = true;
        Step();
        Assert.Equal((0, true), (waiting.Count, table.hasView));
    }

    /// <summary>
    /// The expected sizes fit a box 1.5 wide and 1.4 high, scaled by the smaller ratio. For 300 x
    /// 100 the width decides: 1.5 / 300 = 0.005, giving 1.5 x 0.5. For 50 x 50 the height decides,
    /// and the small picture is enlarged.
    /// </summary>
    [Theory]
    [InlineData(300, 100, 1.5f, 0.5f)]
    [InlineData(100, 200, 0.7f, 1.4f)]
    [InlineData(50, 50, 1.4f, 1.4f)]
    public void A_supply_fills_its_box_and_keeps_its_shape(int width, int height, float drawnWidth, float drawnHeight)
    {
        Run(new ResizeSupplySpritesToFitSystem(Contexts));
        var dish = Place("Dish");
        var renderer = dish.view.gameObject!.AddComponent<SpriteRenderer>();
        renderer.Sprite = SpriteUtils.Create(new Texture(width, height, new PackedColour[width * height]));
        dish.AddSupply(null);
        dish.AddSprite("dish", renderer);

        Step();

        Assert.Equal(drawnWidth, renderer.Size!.Value.X, 0.001f);
        Assert.Equal(drawnHeight, renderer.Size.Value.Y, 0.001f);
    }

    [Fact]
    public void A_meter_keeps_its_fill_when_it_gets_a_material_of_its_own()
    {
        Run(new FillSpriteAddedSystem(Contexts));
        var meter = Place("Meter");
        var renderer = meter.view.gameObject!.AddComponent<SpriteRenderer>();
        // Keeps a reference to the first material, so the test can tell whether the renderer was
        // given another one. The fill must be set before AddFillSprite, since it is the value to
        // be carried over.
        var shared = renderer.Material = new Material("Shared", Shader.Parse("Sprites/Fill"));
        shared.Set("_VerticalFillPercent", 0.25f);

        meter.AddFillSprite(renderer);
        Step();

        Assert.NotSame(shared, renderer.Material);
        Assert.Equal(0.25f, renderer.Material.GetNumber("_VerticalFillPercent"));
    }

    /// <summary>
    /// Chapter 1 is the current one. Listing it shows the activated object and hides the
    /// deactivated one; listing 2 does the reverse. The object that also asks for "winter" stays
    /// hidden in both cases.
    /// </summary>
    [Theory]
    [InlineData(1, true, false)]
    [InlineData(2, false, true)]
    public void Parts_of_a_venue_come_and_go_with_the_chapter(int listed, bool isActivated, bool isLeft)
    {
        Run(new VenueChapterActivatorSystem(Contexts));
        var (comes, goes, seasonal) = (Place("Comes"), Place("Goes"), Place("Seasonal"));

        comes.AddVenueChapterActivator([listed], []);
        goes.AddVenueChapterDeactivator([listed], []);
        seasonal.AddVenueChapterActivator([listed], ["winter"]);
        Step();

        Assert.Equal(
            [isActivated, isLeft, false], new[] { comes, goes, seasonal }.Select(EntityGameObjectUtils.IsObjectActive));
    }
}
