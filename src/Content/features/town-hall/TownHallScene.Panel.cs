/*
 * Lays out the free area beside the book and, below it, a card about the chosen thing.
 * AddRightPanel places both, then lets AddMissing and AddPrice fill the same part of the card: one
 * tells which mementos are needed, the other offers the purchase. The hall gets a container for
 * each and can switch between them. The paper and up to four lines of names grow upwards from the
 * card, whose lower edge stays in place.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Panel below the hall while the player looks at something that is still locked.</remarks>
internal sealed partial class TownHallScene
{
    private const float CardWidth = 430, CardHeight = 250, NameHeight = 34;

    private void AddRightPanel(Pane screen, TownHallModal hall)
    {
        // Area in which the hall is visible.
        var view = screen.Layer("Hall");
        // Starts at 868 + 50 = 918, clear of the book, whose right edge is at 20 + 868 = 888. The
        // 290 left free at the bottom hold the card: 250 high, with a gap of 14 above it.
        view.Transform.OffsetMin = new Vector2(Width + 50, CardHeight + 40) * Pane.Unit;
        view.Transform.OffsetMax = new Vector2(-24, -110) * Pane.Unit;
        hall.m_RightPanel = view.Object;

        var card = view.Part("Card", new Rect(0, 0, CardWidth, CardHeight));
        card.Hang(new Vector2(0.5f, 0), new Vector2(0, CardHeight + 14));
        card.Transform.Pivot = new Vector2(0.5f, 0);
        hall.m_RightPanelBackground = MakePaper(card);
        // Has to equal the distance between the names below, in the units of the screen instead of
        // those of the layout.
        hall.m_ItemNameLabelHeight = NameHeight * Pane.Unit;
        // Name 0 is the lowest, at y = 14. The others go up by 34 each, to -20, -54 and -88, and
        // so leave the card at its top, where the stretched paper has to lie behind them.
        hall.m_ItemNames =
        [
            .. Enumerable.Range(0, 4).Select(i => card.Label(
                "Harbour roof", TextStyle.Headline with { Size = 28 }, new Rect(16, 14 - i * NameHeight, CardWidth - 32, NameHeight))),
        ];
        AddMissing(card, hall);
        AddPrice(card, hall);
        // Hidden last, once everything is in place. The hall shows it through m_RightPanel.
        view.Object.IsActive = false;
    }

    /// <summary>Paper background that grows upwards with its content.</summary>
    private static Image MakePaper(Pane card)
    {
        var paper = card.Part("Paper", new Rect(0, 0, CardWidth, CardHeight));
        paper.Transform.Pivot = new Vector2(0.5f, 0);
        paper.Hang(new Vector2(0.5f, 0), default);
        var image = paper.Fill("card");
        // The game measures and stretches the image itself, so the image has to be anchored to the bottom.
        image.Transform.AnchorMin = image.Transform.AnchorMax = new Vector2(0.5f, 0);
        // With the pivot at the bottom, a greater height moves only the upper edge. The size
        // sticks out by 6 on each side: 442 wide, and 266 high from 10 below the card to 6 above
        // it.
        image.Transform.Pivot = new Vector2(0.5f, 0);
        (image.Transform.AnchoredPosition, image.Transform.SizeDelta) =
            (new Vector2(0, -10 * Pane.Unit), new Vector2(CardWidth + 12, CardHeight + 16) * Pane.Unit);
        return image;
    }

    private void AddMissing(Pane card, TownHallModal hall)
    {
        // The text begins at 190, to the right of the memento, which ends at 28 + 150 = 178, and
        // is 430 - 190 - 30 = 210 wide.
        const float size = 150, left = 190, width = CardWidth - left - 30;
        var container = card.Part("Missing", new Rect(0, 50, CardWidth, CardHeight - 50));
        hall.m_MementoContainer = container.Object;
        container.Tray(new Rect(16, 4, CardWidth - 32, 178));
        Pane.Localize(
            container.Label("Needs", TextStyle.Body.Left.In(Palette.Plum), new Rect(left, 36, width, 32)),
            "TownHall:Needs");
        hall.m_RequirementLabel =
            container.Label("Any 2 teal keepsakes", TextStyle.Number.Left, new Rect(left, 70, width, 76));
        // The result is not kept: the display can be reached only as a child of
        // m_MementoContainer. Side 0 puts its details above.
        AddMemento(container, new Rect(28, 16, size, size), withWords: false);
    }

    private static void AddPrice(Pane card, TownHallModal hall)
    {
        var container = card.Part("Buy", new Rect(0, 50, CardWidth, CardHeight - 50));
        hall.m_BuyContainer = container.Object;
        var free = container.Part("Free", new Rect(0, 12, CardWidth, 64));
        Pane.Localize(free.Label("Free", TextStyle.TitleOn(Tone.Honey, 40)), "TownHall:Free");
        // The index is the number of currencies in the price: 0 for free, 1 or 2 for rows with
        // that many amounts. All three share one place, so one is to be shown at a time.
        hall.m_PriceContainers = [free.Object, AddContainer(1), AddContainer(2)];
        hall.m_ForStory = container.Label("", TextStyle.Caption.Centred, new Rect(20, 66, CardWidth - 40, 30));
        var buy = container.HoneyButton("Buy", new Rect(CardWidth / 2 - 130, 96, 260, 72));
        Pane.Localize(buy, "TownHall:Buy");
        buy.Clicked.Calls(hall, h => h.OnBuyButtonPressed);

        SceneObject AddContainer(int count)
        {
            var row = container.Part($"{count} currencies", new Rect(0, 12, CardWidth, 64));
            for (var i = 0; i < count; i++)
            {
                // Divides the card evenly. With two currencies each gets 430 / 2 = 215, and the
                // second starts at 215.
                var price = row.Part("Price", new Rect(CardWidth / count * i, 0, CardWidth / count, 64));
                price.Object.AddComponent<PriceDisplay>().m_PriceLabel =
                    price.Label("400", TextStyle.TitleOn(Tone.Honey, 40));
            }
            return row.Object;
        }
    }
}
