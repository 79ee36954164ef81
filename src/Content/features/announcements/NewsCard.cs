/*
 * Builds the template of a news card and returns it for the list. Make stacks the drawings, adds
 * the picture, texts, timer and button, and stores them in a ContentTeaserAnnouncementSlot, which
 * handles the tap on the button. The texts are samples, and the slot holds their labels.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Card about a running promotion, with a button that leads there.</summary>
internal sealed class NewsCard(ContentBuild build, Artwork art)
{
    public const float Width = 920;

    /// <summary>Margins by which neighbours in the list overlap.</summary>
    private const float Height = 264, Top = 32, Left = 8;

    public SceneObject Make()
    {
        var card = Pane.Template("NewsCard", build.Kit, Width, Height);
        // Both anchors at the same point fix the card to the upper left corner of its parent, so
        // it keeps its size when the parent grows.
        card.Transform.AnchorMin = card.Transform.AnchorMax = new Vector2(0, 1);
        var slot = card.Object.AddComponent<ContentTeaserAnnouncementSlot>();
        // These three drawings share one position and are added from back to front. They come from
        // the feature's own artwork, the controls below from the common kit.
        slot.m_SlotImage = card.With(art).Picture("news-card", Left, Top);
        slot.m_BannerImage = card.With(art).Picture("news-well", Left, Top);
        card.With(art).Picture("news-glow", Left, Top);
        slot.m_MainImage = card.Part("Picture", new Rect(Left + 24, Top + 16, 152, 152)).Object.AddComponent<Image>();
        (slot.m_MainImage.KeepsAspect, slot.m_MainImage.TakesRays) = (true, false);
        // The texts run from 236 to 656, and the column of timer and button starts at 672.
        slot.m_TitleLabel = card.Label("Lantern Nights", TextStyle.Headline.Left, new Rect(236, Top + 18, 420, 50));
        slot.m_DescriptionLabel =
            card.Label("Five evening shifts.", TextStyle.Body.Left, new Rect(236, Top + 70, 420, 94));
        slot.m_Timer = card.Timer(new Rect(672, Top + 22, 226, 46));
        slot.m_GoButton = card.TealButton("Go", new Rect(672, Top + 80, 216, 80));
        slot.m_GoButtonLabel = slot.m_GoButton.SceneObject.FindBelow<Label>(withInactive: true)!;
        slot.m_GoButton.onTapped.Calls(slot, s => s.OnGoButtonPressed);
        return build.Bundle(ScenePaths.kProgressModal.bundle!).Add("NewsCard", card.Object);
    }
}
