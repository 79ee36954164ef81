using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Who is seen on the card of a collection: Nell, or the guests.</summary>
internal static class CollectionLook
{
    /// <summary>Where guests stand, for two and for three of them, in shares of the card.</summary>
    private static readonly Vector2[][] s_Places = [[new(0.3f, 0.5f), new(0.7f, 0.5f)], [new(0.26f, 0.34f), new(0.74f, 0.34f), new(0.5f, 0.72f)]];

    public static void AddTo(ContentBuild build, Pane card, CollectionOffer offer, Rect place)
    {
        offer.m_CustomContentsImage = card.Part("Background", place).Object.AddComponent<Image>();
        (offer.m_CustomContentsImage.Colour, offer.m_CustomContentsImage.TakesRays) = (Palette.White.WithAlpha(0), false);
        var nell = card.Point("Nell", place.X + place.Width / 2, place.Y + place.Height - 8, 1.15f);
        var figure = offer.m_AvatarAnim = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().InCloset, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        nell.Object.AddComponent<ManualAvatarEquipsComponent>();
        offer.m_FidgetLabels = ["CinematicHappy2", "ExcitedJump"];
        (offer.m_MinFidgetTime, offer.m_MaxFidgetTime) = (6, 12);
        offer.m_LayoutSlots = MakeLayouts(card, place);
    }

    /// <summary>One for each number of guests that there can be.</summary>
    public static SceneObject[] MakeLayouts(Pane card, Rect place) => Array.ConvertAll(s_Places, places =>
    {
        var layout = card.Part($"For {places.Length}", place);
        foreach (var (i, spot) in places.Index())
            layout.Point($"Guest {i + 1}", spot.X * place.Width, spot.Y * place.Height);
        layout.Object.IsActive = false;
        return layout.Object;
    });
}
