/*
 * Builds the enlarged loyalty card as a hidden layer of a screen, in one variant for the store and
 * one for elsewhere. Add makes the front through AddFront and, for the store, the back through
 * AddBack. Both fill fields of the same card component, which therefore has to exist before they
 * run. The clips come last, since Flip needs the objects of the sides that it squashes. The caller
 * activates the returned object to show the card.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Enlarged loyalty card of a guest for one venue, with the effect of the next stamp.</summary>
internal sealed class LoyaltyCardPane(LibraryParts parts)
{
    private const float Width = 620, Height = 640;

    /// <param name="isInStore">Whether the card has a back with the guest, as in the store.</param>
    /// <returns>Object to activate for showing the card.</returns>
    public SceneObject Add(Pane screen, bool isInStore)
    {
        var all = screen.Layer("Loyalty card");
        all.Dim(0.55f);
        var place = all.Middle("Card", Width, Height);
        var card = place.Object.AddComponent<NewCharacterLibraryLoyaltyCard>();
        var front = place.Layer("Front");
        AddFront(front, card);
        card.m_Animator = place.Object.AddComponent<Animator>();
        // AddBack runs inside this argument, so the back and the fields it fills are only set up
        // in the store. The other variant lets the front pop up instead, from 0.7 of its size past
        // 1.04 to 1.
        var clips = new AnimatorData().AddState("loyalty_card_intro", isInStore
            ? Flip(place.Object, front.Object, AddBack(place, front, card), isOpening: true)
            : new ClipDraft(place.Object).Scale(front.Object, (0, 0.7f), (140, 1.04f), (220, 1)).Finish());
        if (isInStore)
        {
            // Found by the name that AddBack gives its layer, so the two names must stay equal.
            var back = place.Object.FindChild("Back")!;
            // A turn to the back narrows the front to nothing by time 130. The back waits at zero
            // width until then, widens to 1.03 at 260 and settles at 1 at 330. When opening, the
            // other side has no width from the start, so the shown one grows from time 1.
            clips.AddState("loyalty_card_intro_back", Flip(place.Object, back, front.Object, isOpening: true))
                .AddState("loyalty_card_flip_to_back", Flip(place.Object, back, front.Object))
                .AddState("loyalty_card_flip_to_front", Flip(place.Object, front.Object, back));
        }
        // The variant is part of the name, so that one bundle can hold the clips of both.
        card.m_Animator.Data = parts.Bundle.Add($"loyalty_card_clips_{(isInStore ? "store" : "library")}", clips);
        all.Object.IsActive = false;
        return all.Object;
    }

    /// <summary>Turns the card by shrinking the width of one side and growing that of the other.</summary>
    private static AnimationClip Flip(SceneObject card, SceneObject shown, SceneObject hidden, bool isOpening = false) =>
        new ClipDraft(card)
            .Squash(hidden, (0, isOpening ? new(0, 1) : Vector2.One), (130, new(0, 1)))
            .Squash(shown, (0, new(0, 1)), (isOpening ? 1 : 130, new(0, 1)), (260, new(1.03f, 1)), (330, Vector2.One))
            .Finish();

    private void AddFront(Pane front, NewCharacterLibraryLoyaltyCard card)
    {
        front.Fill("panel");
        card.m_Title = front.Title("Nell’s Diner", Tone.Coral, 420);
        var art = front.With(parts.Art);
        // Five frames, as many as LoyaltyTables has levels: the first without a price and four
        // with one. The order of the colours is the order in the array.
        card.m_Frames =
        [
            .. new[] { "red", "green", "blue", "grape", "gold" }
                .Select(colour => art.Picture($"frame-{colour}", 126, 152, 1.3f).SceneObject),
        ];
        card.m_CharacterIcon = LibraryParts.Picture(front, new Rect(64, 84, 124, 136));
        card.m_CharacterLevelText = parts.Level(front, 62, 88, 0.66f);
        card.m_VenueIcon = LibraryParts.Picture(front, new Rect(440, 80, 130, 130));
        card.m_VenueIconsConfig = parts.VenueIcons;

        front.Tray(new Rect(40, 246, Width - 80, 110));
        card.m_ProgressBar = parts.StampBar(front, 114, 300, 1.7f);
        var numbers = front.Part("Effects", new Rect(40, 376, Width - 80, 118));
        // The layout places both trays, so AddNumber can leave them at 0, 0. Two trays of 260 and
        // a gap of 20 just fill the 540 that Width - 80 gives.
        var row = numbers.Object.AddComponent<RowLayout>();
        (row.Spacing, row.ChildAlignment) = (20 * Pane.Unit, new Vector2(0.5f));
        // The label comes back through out, which needs these members to be fields and not
        // properties. The card keeps the tray of the hearts as well, but only the label of the
        // mood.
        card.m_HeartStatus = AddNumber(
            numbers, "CharacterLibraryLoyaltyCard:Hearts", out card.m_NextHeartUpgradeStatusText);
        AddNumber(numbers, "CharacterLibraryLoyaltyCard:Mood", out card.m_NextHappinessUpgradeStatusText);
        art.Picture("stamp-done", 314, 134, 2.1f);
        Pane.Localize(
            front.Label("Loyalty card", TextStyle.Caption.Centred, new Rect(200, 202, 228, 36)), "CharacterLibraryLoyaltyCard:Name");

        // This button, the two texts and the turn button below share the strip from y 516 to 604,
        // so only one of them can be read at a time. The card gets a reference to each of them to
        // switch between them.
        var (buy, price) = front.BuyButton(Tone.Honey, "New stamp", "100", new Rect(100, 520, 420, 84));
        buy.SceneObject.Name = "Buy stamp";
        Pane.Localize(buy, "CharacterLibraryLoyaltyCard:Buy");
        buy.Clicked.Calls(card, c => c.OnUpgradeButtonPressed);
        card.m_UpgradeButton = buy;
        card.m_UpgradePriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        card.m_UpgradePriceDisplay.m_PriceLabel = price;
        card.m_CharacterLevelTooLowText = front.Label("Odette needs level 3", TextStyle.Headline, new Rect(60, 516, 500, 84));
        var last = front.Label("", TextStyle.Headline, new Rect(60, 516, 500, 84));
        Pane.Localize(last, "CharacterLibraryLoyaltyCard:Max");
        card.m_MaxLoyaltyObject = last.SceneObject;
        var flip = front.HoneyButton("Odette needs level 3", new Rect(90, 520, 440, 84));
        flip.SceneObject.Name = "Turn card";
        flip.Clicked.Calls(card, c => c.OnFlipCardButtonPressed);
        (card.m_FlipCardButton, card.m_FlipCardButtonText) = (flip, flip.SceneObject.GetComponent<ButtonLook>()!.m_Text!);
        AddClose(front, card);
    }

    private SceneObject AddNumber(Pane row, string caption, out Label number)
    {
        var tray = row.Tray(new Rect(0, 0, 260, 118));
        Pane.Localize(tray.Label("", TextStyle.Caption.Centred, new Rect(8, 10, 244, 32)), caption);
        // The store's drawings also show what a player lacked the money for.
        var plate = tray.With(parts.StoreArt).Part("Numbers", new Rect(20, 44, 220, 60));
        plate.Fill("numbers");
        number = plate.Label("5", TextStyle.Number.In(Palette.White) with { Size = 30 }, new Rect(6, 0, 208, 60));
        return tray.Object;
    }

    /// <summary>
    /// Each side needs a button of its own, because a button shrinks away with its side when the
    /// card turns.
    /// </summary>
    private static void AddClose(Pane side, NewCharacterLibraryLoyaltyCard card)
    {
        var close = side.CloseButton();
        close.SceneObject.Name = "Close card";
        close.Clicked.Calls(card, c => c.OnCloseButtonPressed);
    }

    /// <summary>
    /// Returns the whole layer and not the panel in it, so that Flip squashes everything on the
    /// back. The panel is 860 wide against the 620 of the front.
    /// </summary>
    private SceneObject AddBack(Pane place, Pane front, NewCharacterLibraryLoyaltyCard card)
    {
        var back = place.Layer("Back");
        var panel = back.Middle("Panel", 860, Height);
        panel.Fill("panel");
        card.m_TitleBack = panel.Title("Odette needs level 3", Tone.Coral, 560);
        panel.Light(new Rect(40, 490, 300, 90));
        card.m_CharacterView = parts.Stage(panel, new Vector2(194, 560), 1.5f);
        // Belongs to the view that Stage has just returned, so it must follow that line.
        card.m_CharacterView.m_CharacterLevelText = parts.Level(panel, 66, 110, 0.9f);
        card.m_LevelUpGroup = parts.LevelUpGroup(panel, 410, 110);
        card.m_NextStampText = panel.Label("", TextStyle.Body.In(Palette.Plum), new Rect(410, 462, 398, 96));
        Pane.Localize(card.m_NextStampText, "CharacterLibrary:ForNextStamp");
        var turn = panel.RoundButton(Tone.Honey, "icon-back", 66, 566, 36);
        turn.SceneObject.Name = "Turn back";
        turn.Clicked.Calls(card, c => c.OnBackButtonPressed);
        card.m_TurnBackButton = turn;
        AddClose(panel, card);
        return back.Object;
    }
}
