/*
 * Builds the parts that cards of collections have in common. AddTo equips a CollectionOffer with a
 * background, a moving Nell and the layouts for guests, in this order from back to front. AddBadge
 * and AddTime also serve the list cards in CollectionCards and GuestCollectionCards; they return
 * the objects for the caller to store in its own component.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Figures on the card of a collection: Nell or guests.</summary>
internal static class CollectionLook
{
    /// <summary>Positions of two and of three guests, as shares of the card.</summary>
    private static readonly Vector2[][] s_Places =
        [[new(0.3f, 0.52f), new(0.7f, 0.52f)], [new(0.15f, 0.52f), new(0.5f, 0.52f), new(0.85f, 0.52f)]];

    public static void AddTo(ContentBuild build, Pane card, CollectionOffer offer, Rect place)
    {
        offer.m_CustomContentsImage = card.Part("Background", place).Object.AddComponent<Image>();
        (offer.m_CustomContentsImage.Colour, offer.m_CustomContentsImage.TakesRays) = (Palette.White.WithAlpha(0), false);
        // In the middle of the area, 8 above its lower edge.
        var nell = card.Point("Nell", place.X + place.Width / 2, place.Y + place.Height - 8, 1.15f);
        var figure = offer.m_AvatarAnim = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().InCloset, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        nell.Object.AddComponent<ManualAvatarEquipsComponent>();
        offer.m_FidgetLabels = ["CinematicHappy2", "ExcitedJump"];
        (offer.m_MinFidgetTime, offer.m_MaxFidgetTime) = (6, 12);
        offer.m_LayoutSlots = MakeLayouts(card, place);
    }

    /// <summary>Creates a layout for each possible number of guests.</summary>
    public static SceneObject[] MakeLayouts(Pane card, Rect place) => Array.ConvertAll(s_Places, places =>
    {
        // A spot is a share of the area: 0.3 of a width of 400 puts the first of two guests at
        // 120. The layouts start inactive and come in the order of s_Places, two guests first.
        var layout = card.Part($"For {places.Length}", place);
        foreach (var (i, spot) in places.Index())
            layout.Point($"Guest {i + 1}", spot.X * place.Width, spot.Y * place.Height, 1.2f);
        layout.Object.IsActive = false;
        return layout.Object;
    });

    /// <summary>Discount on a roll; the game sets the text.</summary>
    public static SceneObject AddBadge(Pane card, float x, float y)
    {
        var badge = card.Tag("tag-coral", x, y);
        badge.Write("20% off", TextStyle.Count);
        return badge.Object;
    }

    public static (SceneObject Container, Label Time) AddTime(Pane card, Rect place)
    {
        // The container is returned along with the label, so that the whole tag can be hidden and
        // not just its text.
        var time = card.Part("Time left", place);
        time.Fill("tag-coral");
        return (time.Object, time.Label("2d 6h", TextStyle.Count, new Rect(6, 0, place.Width - 12, place.Height)));
    }
}
