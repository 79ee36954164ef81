/*
 * Checks where a HudItemContainer puts its items, which of them it hides for lack of room, and
 * when it does so. A test builds a strip with MakeStrip, fills it through Add and calls Step,
 * because a change is laid out during a frame and not at the moment it is made. PlacesIn then
 * turns the outcome into one text in the order of strip.Items. The strip is 100 units long on both
 * axes, so expected positions follow from the item lengths.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class HudLayoutTests : GameTest
{
    /// <param name="items">Alignment (start, middle, end), length and priority of each item.</param>
    /// <param name="places">Start positions in a strip of length 100; a dash for an omitted item.</param>
    [Theory]
    [InlineData("<40:5 <40:1 >40:3", "0 - 60")]
    [InlineData("<40:1 <40:9 <40:1", "0 40 -")]
    [InlineData("<40:5 <40:1 >10:1 >20:5", "0 40 - 80")]
    [InlineData("<30:9 <30:0 <30:9 >30:5", "0 30 60 -")]
    [InlineData("<30:0 =20:0 =20:0 >10:0", "0 30 50 90")]
    [InlineData("<50:0 =20:0 >10:0", "0 60 90")]
    [InlineData("<50:0 =20:0", "35 15", HudLayoutAxis.Y, true)]
    public void A_fixed_strip_places_its_runs_and_drops_the_least_of_their_ends(
        string items, string places, HudLayoutAxis axis = HudLayoutAxis.X, bool allInMiddle = false)
    {
        // In the first case 120 units are wanted, and the item of priority 1 goes. In the fourth
        // the item of priority 0 stays because it is not the end of its run: the choice is between
        // the third item with 9 and the last with 5. A middle run is centred on the strip, or in
        // the gap if that would overlap: 20 units between 50 and 90 begin at 60.
        var strip = MakeStrip();
        strip.m_LayoutAxis = axis;
        foreach (var item in items.Split(' '))
        {
            var numbers = Array.ConvertAll(item[1..].Split(':'), int.Parse);
            // The index in the text, 0 to 2, is used as the numeric value of the alignment.
            Add(strip, numbers[0], (HudItemFixedAlignment)(allInMiddle ? 1 : "<=>".IndexOf(item[0])), numbers[1]);
        }

        Step();

        Assert.Equal(places, PlacesIn(strip));
    }

    [Fact]
    public void Changes_of_items_are_laid_out_at_the_end_of_the_frame()
    {
        var strip = MakeStrip();
        var (first, second) = (Add(strip, 10), Add(strip, 20));
        Step();
        first.SortOrder = 7;
        // Without a sort mode that uses it, a new sort order leaves the layout valid.
        Assert.False(strip.LayoutDirty);

        strip.m_ItemSortMode = HudItemSortMode.Ascending;
        first.SortOrder = 8;
        Step();
        Assert.Equal((20, 0), (first.LayoutPos, second.LayoutPos));

        second.ShouldShow = false;
        Step();
        // Items is itself sorted by now, so the hidden second item is listed first.
        Assert.Equal("- 0", PlacesIn(strip));
    }

    [Theory]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0, 0)]
    public void A_strip_that_is_too_long_scrolls_and_lets_its_items_fade_at_the_edge(float allowed, float shown)
    {
        var strip = MakeStrip();
        var scroller = strip.m_ScrollRect = strip.SceneObject.AddComponent<ScrollView>();
        var content = new CanvasTransform { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, Pivot = Vector2.Zero };
        SceneObject.Create("Content", strip.SceneObject, content);
        (scroller.Viewport, scroller.Content, strip.m_ContentRect) = (strip.m_ContentRect, content, content);
        (strip.m_LayoutType, strip.m_MaxItemOutOfBoundsPercent) = (HudLayoutType.Scrollable, allowed);
        // The right side of the assignment above is read first, so the viewport gets the strip's
        // old rectangle before the content replaces it. The items then cover 0 to 70, 70 to 110
        // and 110 to 150.
        Add(strip, 70);
        var edge = Add(strip, 40).View.SceneObject;
        var fade =
            edge.AddComponent<MapHudItemOutOfBoundsEffect>().m_FadeCanvasGroup = edge.AddComponent<CanvasGroup>();
        Add(strip, 40);

        Step();

        Assert.True(scroller.MovesHorizontally);
        Assert.Equal(shown > 0 ? "0 70 -" : "0 - -", PlacesIn(strip));
        // A quarter of the 40 units lies outside. With 0.5 allowed, half of the allowance is used
        // up and the alpha is 0.5.
        Assert.Equal(shown, edge.IsActive ? fade.Alpha : 0, tolerance: 0.001f);
    }

    private static HudItemContainer MakeStrip()
    {
        var place = new CanvasTransform { SizeDelta = new Vector2(100) };
        var strip = SceneObject.Create("Strip", null, place).AddComponent<HudItemContainer>();
        strip.m_ContentRect = place;
        return strip;
    }

    private static HudItem Add(
        HudItemContainer strip, int length, HudItemFixedAlignment alignment = default, int priority = 0)
    {
        var place = new CanvasTransform { SizeDelta = new Vector2(length) };
        var view = SceneObject.Create("Item", null, place).AddComponent<HudItemView>();
        view.m_RootRect = place;
        return strip.AddItem(view, null, true, 0, alignment, priority)!;
    }

    private static string PlacesIn(HudItemContainer strip) => string.Join(' ', strip.Items.Select(item =>
        item.View.SceneObject.IsActive ? $"{item.View.RootRect!.AnchoredPosition[(int)strip.LayoutAxis]}" : "-"));
}
