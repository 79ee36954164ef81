/*
 * Builds the window that lists what a box may hold, with the box on a stage at the left and a
 * scrolling list at the right. Add gives the modal the scroll view, the gap and a few hidden
 * pieces: a card with a label, an item icon and two arrows. AddCard and AddArrow make these pieces
 * switched off, and the finished screen goes into the bundle.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of everything that may be in a box.</summary>
internal sealed class GachaOddsScene(BundleDraft bundle, Artwork kit)
{
    public void Add()
    {
        const float width = 1100, height = 790, left = 494;
        var screen = Pane.Screen(ScenePaths.kGachaOddsModal.name!, kit);
        var modal = screen.Object.AddComponent<GachaOddsModal>();
        var panel = screen.OpenWindow(width, height);
        modal.m_BoxNameLabel = panel.Title("What’s in it?", Tone.Grape, 480);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // The stage is 430 wide and ends at 470, 24 units before the list. The picture of 390
        // therefore has 20 units free on both sides and 32 below it.
        var stage = panel.Stage(new Rect(40, 62, left - 64, height - 104));
        modal.m_BoxIcon = stage.Part("Box", new Rect(20, stage.Size.Y - 422, 390, 390)).Object.AddComponent<Image>();
        (modal.m_BoxIcon.KeepsAspect, modal.m_BoxIcon.TakesRays) = (true, false);
        modal.m_BoxIcon.Sprite = kit.SpriteOf("icon-gift");

        var list = panel.Part("List", new Rect(left, 62, width - left - 40, height - 104));
        var (content, view) =
            list.MakeView<ControlledScrollRect>("Contents", new Rect(0, 0, list.Size.X, list.Size.Y), isRow: false);
        modal.m_ScrollRect = view;
        // Arrows show where the list goes on.
        view.Fade = 0;
        // The view serves as its own viewport, so the content is cut and measured against the
        // whole list area.
        view.Viewport = (CanvasTransform)view.SceneObject.Transform;
        modal.m_ContentsLabel = AddCard(content);
        modal.m_Gap = 10 * Pane.Unit;
        modal.m_ItemIcon = list.Part("Item", new Rect(0, -34, 36, 36)).Object.AddComponent<Image>();
        (modal.m_ItemIcon.KeepsAspect, modal.m_ItemIcon.TakesRays) = (true, false);
        modal.m_ItemIcon.SceneObject.IsActive = false;
        modal.m_UpArrowObject = AddArrow(list, "Up", -18, -90);
        modal.m_DownArrowObject = AddArrow(list, "Down", list.Size.Y + 18, 90);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>
    /// Returns the label and not the card, so the hidden card is reached through its text.
    /// </summary>
    private static Label AddCard(Pane content)
    {
        const float side = 26, air = 10, height = 52;
        var card = content.Tray(new Rect(0, 0, content.Size.X, height));
        // A pivot in the top left corner makes a taller card grow downwards. The position is set
        // after the pivot, because it is measured from there.
        card.Transform.Pivot = new Vector2(0, 1);
        card.Transform.AnchoredPosition = Vector2.Zero;
        card.Object.IsActive = false;
        var text = card.Write(
            "…", TextStyle.Body.Left with { Size = 26 }, new Rect(side, air, card.Size.X - 2 * side, height - 2 * air));
        (text.Block.Wraps, text.Block.Vertical) = (true, VerticalAlignment.Top);
        text.Block.LineSpacing = 1.17f;
        // The text hangs from its top left corner like the card, so both grow the same way. The
        // offset is in canvas units with y upwards, hence the minus before air.
        text.Transform.Pivot = new Vector2(0, 1);
        text.Transform.AnchoredPosition = new Vector2(side, -air) * Pane.Unit;
        return text;
    }

    /// <summary>
    /// Turns the same icon by -90 for up and 90 for down. The two heights passed in lie 18 units
    /// outside the list, so the arrows cover no text.
    /// </summary>
    private static SceneObject AddArrow(Pane list, string name, float y, float angle)
    {
        var arrow = list.Point(name, list.Size.X - 26, y);
        arrow.Picture("icon-next", 0, 0, 0.8f, angle);
        arrow.Object.IsActive = false;
        return arrow.Object;
    }
}
