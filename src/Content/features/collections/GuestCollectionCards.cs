/*
 * Builds the list of guest collections for the library and stores its two templates, card and
 * dividing line, in the library's bundle. AddTo sets up the list view with the templates and
 * measures; MakeCard and MakeLine draw them once, for the view to repeat. A card contains a face
 * for each state, places for the guests and three buttons, which CharacterCollectionsSetListItem
 * gets in its fields to switch between.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Collections in the guest library: wide cards, with a line above those that are not running.
/// </summary>
internal sealed class GuestCollectionCards(ContentBuild build)
{
    private const float Width = 1300, Height = 322, Gap = 20, LineHeight = 48;

    /// <summary>Picture with the guests, who are cut off at its lower edge.</summary>
    private static readonly Rect s_Well = new(24, 24, 706, 274);
    private static readonly Rect s_Button = new(748, 190, 276, 80);

    private readonly BundleDraft m_Bundle = build.Bundle("bundle_character_library");

    private readonly Artwork m_Art = build.Art("collections/cards");

    /// <param name="place">Area of the list.</param>
    public void AddTo(Pane page, Rect place)
    {
        m_Bundle.Add("collection_cards_atlas", m_Art.Atlas);
        var (content, _) = page.MakeView<ScrollView>("Collections", place, isRow: false);
        var view = page.Object.AddComponent<CharacterCollectionsSetListView>();
        (view.m_ScrollViewContent, view.m_SlotPrefab) =
            (content.Transform, m_Bundle.Add("CharacterCollectionsSetListItem", MakeCard()));
        // The view gets LineHeight as padding for the line, which matches the height that MakeLine
        // gives it. The left padding centres the cards: a place 1400 wide leaves (1400 - 1300) / 2
        // = 50 on either side.
        view.m_InactiveDividerPrefab = m_Bundle.Add("CharacterCollectionsDivider", MakeLine(place.Width));
        view.m_NumColumns = 1;
        (view.m_LeftPadding, view.m_TopPadding) = ((place.Width - Width) / 2 * Pane.Unit, Gap * Pane.Unit);
        (view.m_DividerPadding, view.m_BottomPadding) = (LineHeight * Pane.Unit, Gap * Pane.Unit);
        var none = page.Label("…", TextStyle.Headline.In(Palette.Plum), new Rect(place.X, 240, place.Width, 120));
        Pane.Localize(none, "Collections:None");
        view.m_CollectionsUnavailableObj = none.SceneObject;
    }

    private SceneObject MakeCard()
    {
        var card = Pane.Template("CharacterCollectionsSetListItem", build.Kit, Width, Height);
        // The centre is half the size in from the upper left corner, so the card's own corner lies
        // on that of its parent.
        card.Hang(new Vector2(0, 1), new Vector2(Width, Height) / 2);
        var item = card.Object.AddComponent<CharacterCollectionsSetListItem>();
        // The faces are made first, to lie behind everything else on the card.
        item.m_PlayBGImage = AddFace("Play", "tile");
        item.m_FreePlayBGImage = AddFace("Free", "tile-selected");
        item.m_WearBGImage = AddFace("Owned", "tile-owned");
        item.m_InactiveBGImage = AddFace("Inactive", "tile-locked", m_Bundle.Add("fish_closed", LilacGrey.Make("fish_closed")));
        item.m_CustomContentBG = card.Part("Quay", s_Well).Object.AddComponent<Image>();
        item.m_CustomContentBG.TakesRays = false;
        var guests = card.Part("Guests", s_Well);
        item.m_CharacterImageContainer = guests.Transform;
        // Rows for two and for three guests, in this order; the numbers are shares of the well's
        // width.
        item.m_LayoutSlots = [AddRow(guests, 0.3f, 0.7f), AddRow(guests, 0.2f, 0.5f, 0.8f)];
        item.m_GrayscaleShader =
            m_Bundle.Add("skin_not_owned", MakePrint());

        var play = card.HoneyButton("Play", s_Button);
        var free = card.GreenButton("Free play", s_Button);
        Pane.Localize(free, "Collections:FreePlay");
        var wear = card.TealButton("Wear", s_Button);
        // One handler for the three buttons, which share one rectangle: the item must work out
        // from its own state what a press means.
        foreach (var button in new[] { play, free, wear })
            button.onTapped.Calls(item, i => i.OnButtonPressed);
        (item.m_PlayButton, item.m_FreePlayButton, item.m_WearButton) = (play.SceneObject, free.SceneObject, wear.SceneObject);
        var closed = card.Layer("Closed");
        // Leaves a border of 8 within the well: it goes from 32 to 722 across, the well from 24 to
        // 730. It is made after the guests, so it dims them too.
        var dusk = closed.Part("Dusk", new Rect(32, 32, 690, 258)).Object.AddComponent<Image>();
        (dusk.Colour, dusk.TakesRays) = (Palette.Plum.WithAlpha(0.35f), false);
        // Stands in the rectangle of the buttons, so they should be hidden while this is shown.
        Pane.Localize(closed.Label("Comes again later", TextStyle.Body.In(Palette.Plum), s_Button), "Collections:Later");
        item.m_InactiveContainer = closed.Object;

        (item.m_TimedContainer, item.m_TimedText) = CollectionLook.AddTime(card, new Rect(822, 132, 128, 32));
        item.m_DiscountBadge = CollectionLook.AddBadge(card, 1022, 186);
        var fresh = card.Tag("tag-coral", 84, 38);
        Pane.Localize(fresh.Write("New", TextStyle.Count), "Closet:New");
        item.m_NewBadge = fresh.Object;
        return card.Object;

        // The image has the name of the collection, and the fish whose prizes are its guests.
        Image AddFace(string name, string drawing, Material? fishLook = null)
        {
            var face = card.Layer(name);
            var paper = face.Fill(drawing);
            // Label and fish become children of the paper, so that hiding the image's object hides
            // the whole face.
            face.Label("Regatta outfits", TextStyle.Headline with { Size = 42 }, new Rect(748, 50, 276, 66))
                .SceneObject.SetParent(paper.SceneObject);
            var fish = face.With(m_Art).Picture("puffer-whole", 1188, 4, 1.12f);
            fish.Material = fishLook;
            fish.SceneObject.SetParent(paper.SceneObject);
            return paper;
        }
    }

    /// <summary>Guests to be won look like a faded print.</summary>
    private static Material MakePrint()
    {
        var material = new Material("skin_not_owned", Shader.Parse("Duotone"));
        material.Set("_DarkColor", Palette.Ink);
        material.Set("_LightColor", Palette.Paper);
        material.Set("_OwnColours", 0.92f);
        return material;
    }

    private static SceneObject AddRow(Pane guests, params float[] places)
    {
        var row = guests.Part($"For {places.Length}", new Rect(0, 0, s_Well.Width, s_Well.Height));
        // For a share of 0.3 the guest is at 0.3 * 706 = 211.8 across, and 5 above the lower edge
        // of the well.
        foreach (var (i, place) in places.Index())
            row.Point($"Guest {i + 1}", place * s_Well.Width, s_Well.Height - 5, 1.94f);
        return row.Object;
    }

    private SceneObject MakeLine(float width)
    {
        var bar = Pane.Template("CharacterCollectionsDivider", build.Kit, width, LineHeight);
        bar.Hang(new Vector2(0, 1), new Vector2(width, LineHeight) / 2);
        // Starting 22 from the top and 4 thick, the line runs through the middle, 24 of 48. The
        // tag is centred there and made later, so it covers the line behind its words.
        bar.Part("Line", new Rect(20, 22, width - 40, 4)).Object.AddComponent<Image>().Colour = Palette.Cream;
        Pane.Localize(bar.Tag("tag-paper", width / 2, 24).Write("Not now", TextStyle.Caption.Centred), "Collections:NotNow");
        return bar.Object;
    }
}
