/*
 * Checks that a PlacementHudItem adds its button to a strip and removes it again as its placements
 * begin, end or reach their daily limit. Make ties a button template and a set of placements to
 * m_Strip, and UpdateVisibility is then called with chosen times, so no test depends on the clock.
 * The constructor builds the configuration first, since the limit test hands it to a placement.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests buttons over the town that appear and disappear with placements.</summary>
public sealed class HudPlacementTests : GameTest
{
    private static readonly DateTime s_Now = new(2031, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly HudItemContainer m_Strip;

    public HudPlacementTests()
    {
        m_Strip = MakeStrip();
        ExpectErrors("MISSING CONFIG");
        // One showing a day is allowed; the id 1 is the one that MakePlacement lists.
        Town.Build("1.1.1", "'costs':[], 'freshStartPlacementLimits':[{'id':1, 'maxPlacementsPerDay':1}]");
    }

    [Fact]
    public void The_first_placement_that_allows_it_governs_a_button_and_the_next_takes_over()
    {
        // Buttons of an event in which the player cannot take part are shown by their dates only.
        var item = Make("hud_vve", MakePlacement(7, 3, s_Now.AddDays(-1), s_Now.AddHours(1)),
            MakePlacement(8, 2, s_Now.AddDays(-1), s_Now.AddDays(1)));

        item.UpdateVisibility(true, s_Now);
        var button = Assert.Single(m_Strip.Items);
        // The priority fills the upper 32 bits and the id the lower ones, so priority decides
        // first: 3 and 7 give 12884901895, and 2 and 8 give 8589934600.
        Assert.Equal(3L << 32 | 7, button.SortOrder);

        item.UpdateVisibility(true, s_Now.AddHours(2));
        // The first placement ended an hour ago. The button object has to survive the handover and
        // take on the new sort order.
        Assert.Same(button, Assert.Single(m_Strip.Items));
        Assert.Equal(2L << 32 | 8, button.SortOrder);

        item.UpdateVisibility(true, s_Now.AddDays(2));
        Assert.Empty(m_Strip.Items);
    }

    [Fact]
    public void A_limit_counts_each_time_that_a_button_comes_and_takes_none_away()
    {
        var placement = MakePlacement(7, 1, default, default);
        placement.DoPostProcessing(StaticConfigController.Instance.Config!);
        var item = Make("hud_vve", placement);

        // Repeated updates of a visible button count as one showing; otherwise the second pass
        // would exceed the limit and remove it.
        for (var i = 0; i < 3; i++)
            item.UpdateVisibility(true, s_Now);
        Assert.Single(m_Strip.Items);

        item.UpdateVisibility(false, s_Now);
        item.UpdateVisibility(true, s_Now);
        // Coming back would be the second showing of the day, so the button stays away until the
        // next day.
        Assert.Empty(m_Strip.Items);
        item.UpdateVisibility(true, s_Now.AddDays(1));
        Assert.Single(m_Strip.Items);
    }

    private static Placement MakePlacement(int id, int priority, DateTime start, DateTime end) => new(
        ContentType.HudItem, id, "hud_vve", null, [1], ignore: false, priority, start, end, 0, null);

    private static HudItemContainer MakeStrip()
    {
        var place = new CanvasTransform();
        var strip = SceneObject.Create("Strip", null, place).AddComponent<HudItemContainer>();
        strip.m_ContentRect = place;
        return strip;
    }

    private PlacementHudItem Make(string placementName, params Placement[] placements)
    {
        var place = new CanvasTransform();
        var template = SceneObject.Create("Button", null, place).AddComponent<HudItemView>();
        template.m_RootRect = place;
        return new PlacementHudItem(
            new PlacementHudItemDef { ViewPrefab = template, PlacementName = placementName }, m_Strip,
            placements.ToDictionary(static placement => placement.id));
    }
}
