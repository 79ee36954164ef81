using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of everything that may be in a box.</summary>
internal sealed class GachaOddsScene(BundleDraft bundle, Artwork kit)
{
    public void Add()
    {
        const float width = 1060, height = 690, left = 430;
        var screen = Pane.Screen(ScenePaths.kGachaOddsModal.name!, kit);
        var modal = screen.Object.AddComponent<GachaOddsModal>();
        var panel = screen.OpenWindow(width, height);
        modal.m_BoxNameLabel = panel.Title("What’s in it?", Tone.Grape, 480);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        var stage = panel.Stage(new Rect(40, 62, left - 64, height - 104));
        modal.m_BoxIcon = stage.Part("Box", new Rect(33, 254, 300, 300)).Object.AddComponent<Image>();
        (modal.m_BoxIcon.KeepsAspect, modal.m_BoxIcon.TakesRays) = (true, false);
        modal.m_BoxIcon.Sprite = kit.SpriteOf("icon-gift");

        var tray = panel.Tray(new Rect(left, 62, width - left - 40, height - 104));
        var place = new Rect(32, 24, tray.Size.X - 64, tray.Size.Y - 48);
        var (content, view) = tray.MakeView<ControlledScrollRect>("Contents", place, isRow: false);
        modal.m_ScrollRect = view;
        view.Viewport = (CanvasTransform)view.SceneObject.Transform;
        modal.m_ContentsLabel = content.Label("…", TextStyle.Body.Left with { Size = 28 }, new Rect(0, 0, place.Width, place.Height));
        modal.m_ContentsLabel.Block.Vertical = VerticalAlignment.Top;
        modal.m_ContentsLabel.Transform.Pivot = new Vector2(0, 1);
        modal.m_ContentsLabel.Transform.AnchoredPosition = Vector2.Zero;
        modal.m_UpArrowObject = AddArrow(tray, "Up", 6, -90);
        modal.m_DownArrowObject = AddArrow(tray, "Down", tray.Size.Y - 6, 90);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private static SceneObject AddArrow(Pane tray, string name, float y, float angle)
    {
        var arrow = tray.Point(name, tray.Size.X / 2, y);
        arrow.Picture("icon-next", 0, 0, 0.8f, angle);
        arrow.Object.IsActive = false;
        return arrow.Object;
    }
}
