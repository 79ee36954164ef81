/*
 * Shows texts that components fill in: one from a single key, one from a format with two keys, and
 * a prize, coins and stars. Line places the first two, and AddExample makes the two counters.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class WordSample() : WidgetSample("Words and numbers")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var plain = Line(0);
        var setter = plain.SceneObject.AddComponent<StringSetterRichText>();
        (setter.m_LocalizedText, setter.m_LocId) = (plain, "Gallery:Links:Settings");

        var pair = Line(1);
        var formatter = pair.SceneObject.AddComponent<StringFormatter>();
        (formatter.m_FormattedText, formatter.m_FormatLocId) = (pair, "Gallery:Words");
        // The order counts, as these fill the places of the format by position.
        formatter.m_PlaceholderLocIds = ["Gallery:Links:Page", "Gallery:Links:Settings"];

        // What a level has brought; before the first one, an example.
        card.Object.AddComponent<TextSetterView>().m_Controller =
            new TextSetterController { m_IdTexts = [new() { id = TextSetterId.LevelCurrentRewardCurrency, text = "25" }] };
        card.Picture("icon-gift", 60, 200);
        // Starts empty. The setter on it and the controller above use the same id, which is how
        // the example of 25 finds this label.
        var prize = card.Label("", TextStyle.Number.Left, new Rect(90, 180, 70, 40));
        var held = prize.SceneObject.AddComponent<TextSetter>();
        (held.m_SetterId, held.m_TextToBeReplaced) = (TextSetterId.LevelCurrentRewardCurrency, prize);

        card.Picture("icon-coin", 180, 200);
        AddExample(208, HUDCounter.DisplayType.Coins);
        card.Star(280, 200, 16);
        AddExample(304, HUDCounter.DisplayType.Stars);

        // Row 0 starts at 52 and row 1 at 108, which leaves a gap of 6 between them.
        Label Line(int row) => card.Label("…", TextStyle.Body, new Rect(24, 52 + row * 56, 324, 50));

        // The type alone tells the counter what to show, and the 0 is only its first text.
        void AddExample(float x, HUDCounter.DisplayType type) =>
            card.Label("0", TextStyle.Number.Left, new Rect(x, 180, 60, 40))
                .SceneObject.AddComponent<HUDCounter>().displayType = type;
    }
}
