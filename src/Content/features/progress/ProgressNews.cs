/*
 * Builds a small banner on a canvas of its own and wires its parts to ProgressToaster. The toaster
 * sits on a fixed place, and the banner inside it is the root that it is given, so the banner can
 * move or be hidden while the toaster's own object stays as it is.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Banner about the progress of a quest, or an earned keepsake.</summary>
internal sealed class ProgressNews(ContentBuild build, Artwork art)
{
    public void Add()
    {
        const float width = 600, height = 108, top = 104;
        var screen = Pane.Screen("Progress Toaster Canvas", build.Kit);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = 90;
        var place = screen.Part("Place", new Rect(0, 0, width, height));
        // Measured from the middle of the upper edge to the centre of the banner: 104 + 54 = 158
        // down.
        place.Hang(new Vector2(0.5f, 1), new Vector2(0, top + height / 2));
        var banner = place.Middle("Banner", width, height);
        var card = banner.Card(new Rect(0, 0, width, height));
        var toaster = place.Object.AddComponent<ProgressToaster>();
        // Both pictures share one spot, so only one of them should be visible at a time.
        toaster.m_QuestPicture = card.With(art).Picture("tab-quests", 64, 54, 1.1f).SceneObject;
        // The same as on the sign of the town hall, where it is kept.
        toaster.m_MementoPicture = card.With(build.Art("town")).Picture("hall-shell", 64, 54, 1.6f).SceneObject;
        toaster.m_GenericToaster_Root = banner.Object;
        toaster.m_GenericToaster_Title = card.Label(
            "Well on your way!", TextStyle.Caption.In(Palette.Brick), new Rect(136, 14, width - 150, 34));
        toaster.m_GenericToaster_Desc = card.Label(
            "Serve 40 coffees", TextStyle.Headline.Left with { Size = 26 }, new Rect(136, 44, width - 160, 58));
        toaster.m_GenericToaster_ProgressCount = card.Label(
            "12/40", TextStyle.Number.Right, new Rect(width - 126, 8, 102, 44));
        // Elsewhere it leaves the clicks to the town behind it.
        toaster.m_GenericToaster_DismissBtn = card.Part("Dismiss", new Rect(0, 0, 116, height)).AsButton();
        toaster.m_GenericToaster_DismissBtn.onTapped.Calls(toaster, t => t.DismissToaster);
        // The banner's lower edge is at 104 + 108 = 212, so a shift of 232 up takes it out of view
        // with 20 to spare.
        toaster.m_IntroOutroOffset = new Vector3(0, (top + height + 20) * Pane.Unit, 0);
        // ProgressContent lists this bundle by its feature name, so the two names must stay equal.
        build.Bundle("bundle_progress").Add(screen.Object.Name, screen.Object);
    }
}
