/*
 * Builds the window as one scene with two overlapping layers, one for a dish and one for a party
 * of guests, and stores their parts in the fields of NewItemModal. Add makes the panel, has
 * AddDish and AddGuests fill the layers, and then adds the animator, whose clips move the finished
 * panel and call back into the modal. The texts are samples, apart from the localized close
 * button. Slots are made here in fixed numbers, and those for guests start hidden.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window that introduces a dish or guests before a shift.</summary>
internal sealed class NewItemScene(ContentBuild build)
{
    private const float Width = 900, Height = 790;
    private const string Texts = "NewItemModal:";

    private readonly Artwork m_Art = build.Art("tutorials");

    public void Add()
    {
        var path = ScenePaths.kNewItemModal;
        var bundle = build.Bundle(path.bundle!);
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<NewItemModal>();
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", Width, Height);
        panel.Hang(new Vector2(0.5f), new Vector2(0, 20));
        panel.Fill("panel");
        modal.m_Panel = panel.Transform;
        modal.m_TitleLabel = panel.Ribbon("Something new!");
        // Both layers cover the whole panel and have their names at the same place, so they are
        // alternatives. The modal gets the object of each and can show one without the other.
        AddDish(panel.Layer("Dish"), modal);
        AddGuests(panel.Layer("Guests"), modal);
        var close = panel.GreenButton("Close", new Rect(310, Height - 112, 280, 80));
        Pane.Localize(close, Texts + "Close");
        close.onTapped.Calls(modal, m => m.OnCloseButtonClicked);
        // Hangs the button from the lower edge, so that it follows when the height of the panel
        // changes. It does not move now: its middle was at 678 + 40 = 718, which is 72 above the
        // edge at 790.
        var foot = (CanvasTransform)close.SceneObject.Transform;
        foot.AnchorMin = foot.AnchorMax = new Vector2(0.5f, 0);
        foot.AnchoredPosition = new Vector2(0, 72) * Pane.Unit;
        screen.BackKey().Calls(modal, m => m.OnCloseButtonClicked);

        modal.m_Animator = screen.Object.AddComponent<Animator>();
        modal.m_Animator.Data = bundle.Add("new_item_clips", Animate(screen.Object, panel.Object, modal));
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>
    /// Dish and guests have states of their own with equal movements, and each state gets its own
    /// clip because In and Out run once for each. The names come from NewItemModal and must match
    /// what it plays.
    /// </summary>
    private static AnimatorData Animate(SceneObject all, SceneObject panel, NewItemModal modal)
    {
        return new AnimatorData()
            .AddState("hidden", new ClipDraft(all).Fade(all, (0, 0)).Finish())
            .AddState(NewItemModal.FoodIntro, In()).AddState(NewItemModal.FoodOutro, Out())
            .AddState(NewItemModal.CustomerIntro, In()).AddState(NewItemModal.CustomerOutro, Out());

        // The panel grows a little too far, to 1.04 at 220, and settles at 320. The call comes at
        // 330, after the last key, so the modal hears of the end only when nothing moves any more.
        AnimationClip In() => new ClipDraft(all).Fade(all, (0, 0), (160, 1))
            .Scale(panel, (0, 0.7f), (220, 1.04f, Ease.OutQuadratic), (320, 1))
            .Call(330, modal, m => m.OnIntroAnimationFinished).Finish();

        // Dismiss is called from the clip at 210, once the fade has ended at 200. Without this
        // call, the animation would end without telling the modal.
        AnimationClip Out() => new ClipDraft(all).Fade(all, (0, 1), (60, 1), (200, 0))
            .Scale(panel, (0, 1), (200, 0.8f, Ease.InQuadratic)).Call(210, modal, m => m.Dismiss).Finish();
    }

    private static Pane Row(Pane owner, string name, Rect place, float gap)
    {
        var row = owner.Part(name, place);
        row.Line(gap: gap);
        // Lets the children keep their own widths, which differ within a row: 180 and 206 for the
        // levels, 186 and 460 for a guest and the bio.
        row.Object.GetComponent<RowLayout>()!.ControlsWidth = false;
        return row;
    }

    private void AddDish(Pane dish, NewItemModal modal)
    {
        // Middle of the pictures beside the texts.
        const float middle = 105;
        var words = new Rect(210, 8, 540, 94);
        modal.m_NewItemParent = dish.Object;
        modal.m_ItemNameLabel = dish.Label("Lemonade", TextStyle.Headline with { Size = 42 }, new Rect(60, 112, 780, 52));
        // From the first level to the last, which the game fills first.
        var levels = Row(dish, "Levels", new Rect(50, 164, 800, 210), 14);
        // The row is filled from left to right, with the last level larger, and takes 3 * 180 +
        // 206 + 3 * 14 = 788 of 800. Reverse changes only the array, so index 0 is the large one
        // at the right end.
        modal.m_SupplyLevelViews =
            [.. Enumerable.Range(0, 4).Select(i => AddSupply(levels, i == 3 ? 206 : 180)).Reverse()];
        modal.m_LevelsText =
            dish.Label("Each upgrade brings more coins", TextStyle.Caption.Centred with { Size = 24 }, new Rect(60, 346, 780, 34));

        // On trays, the words would look like buttons.
        var from = dish.Part("From", new Rect(60, 410, 780, 110));
        modal.m_HowToLabel = from.Label("It comes from the jug.", TextStyle.Body.Left with { Size = 28 }, words);
        // Station, picture and recipe are three ways to fill the same spot around 105, left of the
        // words at 210. The last two start inactive. The recipe is the widest and ends at 12 + 186
        // = 198.
        modal.m_StationPrefabParent = from.Point("Station", middle, 55).Object;
        var picture = from.Part("Station picture", new Rect(middle - 54, 8, 108, 94)).Object.AddComponent<Image>();
        (picture.KeepsAspect, picture.TakesRays, picture.SceneObject.IsActive) = (true, false, false);
        modal.m_StationImage = picture;
        var recipe = Row(from, "Recipe", new Rect(middle - 93, 9, 186, 92), 2);
        modal.m_CompositeRecipeParent = recipe.Object;
        modal.m_CompositeRecipeViews = [AddSupply(recipe, 92), AddSupply(recipe, 92)];
        recipe.Object.IsActive = false;

        var serve = dish.Part("Fans", new Rect(60, 532, 780, 122));
        modal.m_ServeToLabel = serve.Label(
            "Odette likes it.", TextStyle.Body.Left with { Size = 28 }, words with { Height = 106 });
        modal.m_ServeToIcons =
        [
            AddFigure(serve, new Rect(12, 4, 94, 114), 0.36f, 110),
            AddFigure(serve, new Rect(104, 4, 94, 114), 0.36f, 110),
        ];
    }

    private void AddGuests(Pane guests, NewItemModal modal)
    {
        modal.m_NewPartyParent = guests.Object;
        modal.m_PartyNameLabel = guests.Label("Odette", TextStyle.Headline with { Size = 42 }, new Rect(60, 112, 780, 52));
        var stage = guests.Stage(new Rect(60, 172, 780, 366));
        // It would look out from below the words beside a guest.
        stage.Object.FindChild("stage-boat")!.IsActive = false;
        var row = Row(stage, "Party", new Rect(0, 0, 780, 366), 4);
        // Four guests take 4 * 186 + 3 * 4 = 756 of 780. The bio fits only beside fewer: with one
        // guest it makes 186 + 4 + 460 = 650.
        modal.m_CharacterParents =
            [.. Enumerable.Range(0, 4).Select(_ => AddFigure(row, new Rect(0, 0, 186, 366), 1.12f, 336))];
        // Beside a single guest, with room for her hair.
        var bio = row.Part("Bio", new Rect(0, 0, 460, 220));
        bio.Part("Bubble", new Rect(40, 0, 420, 220)).Fill("bubble");
        modal.m_GuestBioLabel = bio.Label("", TextStyle.Body with { Size = 28 }, new Rect(64, 14, 372, 192));
        bio.Object.IsActive = false;
        var likes = guests.Tray(new Rect(60, 550, 780, 106));
        var dishes = Row(likes, "Dishes", new Rect(14, 5, 360, 96), 8);
        modal.m_PartySupplyViews =
            [.. Enumerable.Range(0, NewItemModal.s_PartySupplyIdMax).Select(_ => AddSupply(dishes, 88))];
        modal.m_PartyServeLabel = likes.Label(
            "likes coffee", TextStyle.Body.Left with { Size = 28 }, new Rect(392, 5, 364, 96));
    }

    /// <summary>
    /// Returns the point at the guest's feet, not the frame around it. The frame is what is
    /// inactive, so a guest put at the point shows only after its parent is switched on.
    /// </summary>
    private static SceneObject AddFigure(Pane owner, Rect place, float size, float feet)
    {
        var frame = owner.Part("Guest", place);
        frame.Object.IsActive = false;
        return frame.Point("Figure", place.Width / 2, feet, size).Object;
    }

    private NewItemSupplyView AddSupply(Pane row, float size)
    {
        var place = row.Part("Supply", new Rect(0, 0, size, size));
        var view = place.Object.AddComponent<NewItemSupplyView>();
        view.m_PlateSprite = place.With(m_Art).Picture("plate", size / 2, size * 0.62f, size / 160);
        var picture = place.Middle("Thing", size, size).Object.AddComponent<Image>();
        picture.TakesRays = false;
        view.m_SupplySprite = picture;
        // Converted by hand, since this field is a plain number and not a place in a pane. For a
        // size of 180 it is 144 * Pane.Unit.
        view.m_MaxSupplyHeight = size * 0.8f * Pane.Unit;
        return view;
    }
}
