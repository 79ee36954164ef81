/*
 * Fills the collections page of the closet with a scrolling list and the template of its cards.
 * AddTo makes the list view and gives it the template, which MakeCard builds once and AddNell
 * completes with the place for the figure's picture. The template holds the parts for different
 * states together, and AvatarCollectionsSetListItem receives them in its fields to choose among.
 * Texts and numbers in it are samples.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Collections in the closet: a card for each, with Nell in its clothes.</summary>
internal sealed class CollectionCards(ContentBuild build)
{
    private const float Width = 780, Height = 690;

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kAvatarUIModal.bundle!);

    /// <param name="place">Area of the page.</param>
    public void AddTo(Pane page, Rect place)
    {
        var (content, _) = page.MakeView<ScrollView>("List", new Rect(0, 0, place.Width, place.Height), isRow: false);
        var view = page.Object.AddComponent<AvatarCollectionsSetListView>();
        (view.m_ScrollViewContent, view.m_SlotPrefab) =
            (content.Transform, m_Bundle.Add("AvatarCollectionsSetListItem", MakeCard()));
        (view.numColumns, view.leftPadding, view.topPadding) = (1, 20 * Pane.Unit, 24 * Pane.Unit);
        view.m_FeatureLockedText = AddNote("Closet:CollectionsLocked");
        view.m_NonAvailableText = AddNote("Closet:NoCollections");

        Label AddNote(string id)
        {
            // Both notes take the same place on the page, so they are meant to be shown one at a
            // time.
            var note = page.Label("…", TextStyle.Headline.In(Palette.Plum), new Rect(90, 440, place.Width - 180, 160));
            Pane.Localize(note, id);
            // Moved under the note without keeping its place, so the coordinates count from the
            // note: on a page 820 wide the note is 640 wide and the fish is at 320, its middle. As
            // a child it appears and disappears with the note.
            page.With(build.Art("closet/room")).Picture("paper-fish", (place.Width - 180) / 2, -300, 1.2f)
                .SceneObject.SetParent(note.SceneObject, keepWorld: false);
            return note;
        }
    }

    private SceneObject MakeCard()
    {
        var card = Pane.Template("AvatarCollectionsSetListItem", build.Kit, Width, Height);
        var item = card.Object.AddComponent<AvatarCollectionsSetListItem>();
        // Three full backgrounds for one card, made first so that the rest lies in front.
        item.m_BG_Play = card.Fill("tile");
        item.m_BG_Collect = card.Fill("tile-selected");
        item.m_BG_Equip = card.Fill("tile-owned");
        AddNell(card.Part("Well", new Rect(18, 18, 400, Height - 46)), item);

        // Right-hand column: 780 - 440 - 30 = 310 wide, with its middle at 595, where the fish and
        // the time tag are centred.
        const float left = 440, width = Width - left - 30;
        item.m_HeaderText = card.Label(
            "Nell's regatta", TextStyle.Headline with { Size = 40 }, new Rect(left, 84, width, 104));
        card.With(build.Art("closet/room")).Picture("paper-fish", left + width / 2, 196, 0.9f);
        item.m_CountText = card.Label(
            "1/4", TextStyle.Number with { Size = 38 }, new Rect(left, 424, width, 54));
        (item.m_TimedContainer, item.m_TimedText) =
            CollectionLook.AddTime(card, new Rect(left + width / 2 - 85, 494, 170, 38));
        item.m_DiscountBadge = CollectionLook.AddBadge(card, left + 70, 48);
        var fresh = card.Tag("tag-coral", Width - 86, 48);
        Pane.Localize(fresh.Write("New", TextStyle.Count), "Closet:New");
        item.m_NewBadge = fresh.Object;

        var place = new Rect(left, 556, width, 92);
        // Three buttons share one rectangle, so the item has to show one at a time. Free play
        // differs from play in its look but not in its handler, as both call OnPlayPressed.
        var play = card.HoneyButton("Play", place);
        var free = card.GreenButton("Free play", place);
        Pane.Localize(free, "Collections:FreePlay");
        var wear = card.TealButton("Wear", place);
        play.onTapped.Calls(item, i => i.OnPlayPressed);
        free.onTapped.Calls(item, i => i.OnPlayPressed);
        wear.onTapped.Calls(item, i => i.OnViewPressed);
        (item.m_PlayBtn, item.m_CollectBtn, item.m_EquipBtn) = (play.SceneObject, free.SceneObject, wear.SceneObject);
        item.m_EquipBtnTxt = wear.SceneObject.FindBelow<Label>(withInactive: true)!;
        return card.Object;
    }

    /// <summary>Nell in the clothes of the collection. What is still missing is grey.</summary>
    private void AddNell(Pane well, AvatarCollectionsSetListItem item)
    {
        well.Fill("stage");
        well.Light(new Rect(10, 10, well.Size.X - 20, well.Size.Y - 60));
        // Between the stage and Nell: once enabled, it covers the plain stage but stays behind
        // her.
        item.m_CustomBG = well.Layer("Background").Object.AddComponent<Image>();
        (item.m_CustomBG.IsEnabled, item.m_CustomBG.TakesRays) = (false, false);
        item.m_AvatarImage = well.Part("Nell", new Rect(0, 30, well.Size.X, well.Size.Y - 50)).Object.AddComponent<Image>();
        (item.m_AvatarImage.KeepsAspect, item.m_AvatarImage.TakesRays) = (true, false);
        // There is no picture yet; being fully transparent, the image does not show as a white
        // area.
        item.m_AvatarImage.Colour = Palette.White.WithAlpha(0);
        item.m_GrayscaleShader = m_Bundle.Add(
            "collection_nothing_owned", LilacGrey.Make("collection_nothing_owned", "Greyscale Range"));
        // What the player already has keeps its colours.
        item.m_GrayscaleRangeShader = m_Bundle.Add(
            "collection_piece_owned", new Material("collection_piece_owned", Shader.Parse("Plain")));
    }
}
