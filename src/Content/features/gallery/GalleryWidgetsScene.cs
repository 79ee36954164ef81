/*
 * Builds a screen with a scrolling list of sample cards, four to a row. The samples come from
 * WidgetSample.MakeAll, and each one fills the card made for it, so a new sample needs no change
 * here.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Small components that many screens use, each on a card where it can be tried.</summary>
internal sealed class GalleryWidgetsScene(BundleDraft bundle, ContentBuild build)
{
    private const int InRow = 4;
    private const float Gap = 20;

    public void Add()
    {
        var screen = Pane.Screen("GalleryWidgets", build.Kit);
        screen.Fill("backdrop");
        screen.BackKey().Calls(screen.Object.AddComponent<CancelButton>(), b => b.OnExit);
        var page = screen.Middle("Page", 1600, 1000);
        // Four cards and the three gaps between them; the last gap is taken off again so that the
        // list can be centred exactly.
        var width = InRow * (WidgetSample.Width + Gap) - Gap;
        var list = page.ScrollList(new Rect((1600 - width) / 2, 20, width, 960), Gap);
        foreach (var samples in WidgetSample.MakeAll().Chunk(InRow))
        {
            var row = list.Part("Cards", new Rect(0, 0, width, WidgetSample.Height));
            // The index restarts in each row, and a last row with fewer samples simply fills from
            // the left.
            foreach (var (i, sample) in samples.Index())
            {
                var card = row.Card(
                    new Rect(i * (WidgetSample.Width + Gap), 0, WidgetSample.Width, WidgetSample.Height));
                card.Label(sample.Title, TextStyle.Caption, new Rect(20, 10, WidgetSample.Width - 40, 28));
                sample.Add(card, build);
            }
        }
        page.TooltipLayer();
        // Runs after the cards are filled, when their buttons exist.
        screen.LetButtonsBeHeard();
        bundle.AddScene(screen.Object.Name, screen.Object);
    }
}
