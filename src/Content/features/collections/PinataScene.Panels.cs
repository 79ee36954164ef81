/*
 * Builds the panels round the piñata: the strip of prizes, the buttons, the flying reward, the
 * swipe hint, the celebration and the list of odds. Add calls the methods one after another, and
 * each draws its panes and writes references to them into the one CollectionPinataScene. The order
 * matters: AddButtons starts m_CentredParts, which AddReward and AddHint then extend, and AddOdds
 * needs the tile from AddStrip and the character container that AddStage has set. Movement is
 * drafted as clips in animator states, which flags start and whose last step calls back a script.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Panels for the prizes, the price and the result.</remarks>
internal sealed partial class PinataScene
{
    /// <summary>
    /// In drawing pixels. AddStrip uses half the gap to shift the list, so it starts at 14 + 7 =
    /// 21, and multiplies the whole gap by Pane.Unit for the game.
    /// </summary>
    private const float TileSize = 96, TileGap = 14;

    /// <returns>Tile of a prize, which the game copies.</returns>
    private Pane AddStrip(Pane screen, CollectionPinataScene scene)
    {
        var strip = screen.Part("Prizes", new Rect(0, 0, 1000, 122));
        // Hangs from the middle of the bottom edge. The centre lies 84 above it and half the
        // height is 61, which leaves 23 free below the strip.
        strip.Hang(new Vector2(0.5f, 0), new Vector2(0, -84));
        var card = strip.Middle("Card", 1000, 122);
        card.Fill("card");
        scene.m_Strip = card.Transform;
        // The gap after the last tile counts as well when the game centres them.
        var (content, _) = strip.MakeView<ScrollView>("List", new Rect(14 + TileGap / 2, 0, 972, 122), isRow: true);
        scene.m_ScrollViewContent = content.Transform;
        scene.m_RewardsSpaceing = TileGap * Pane.Unit;
        var tile = content.RewardTile(new Rect(0, 12, TileSize, TileSize));
        FurnishPrize(tile, TileSize);
        scene.m_ItemDisplay = tile.Behaviour;
        // A click opens the list of prizes. A tooltip would cover the button above.
        tile.Behaviour.m_InfoButton = null;
        return tile;
    }

    /// <summary>The game finds the plate and the tick by these names.</summary>
    private static void FurnishPrize(Pane<RewardDisplay> tile, float size)
    {
        tile.Behaviour.m_QuantityPlate!.Name = "QuantityBG";
        var tick = tile.Picture("tick", size - 10, 12).SceneObject;
        (tick.Name, tick.IsActive) = ("CheckMarkImage", false);
    }

    /// <summary>
    /// The buy buttons share one rectangle and start inactive, so nothing is offered until the game
    /// switches one on. All three call the same OnBuyButton.
    /// </summary>
    private void AddButtons(Pane middle, Pane screen, CollectionPinataScene scene)
    {
        var place = new Rect(-170, -40, 340, 80);
        var row = middle.Point("Buttons", 0, 252);
        (scene.m_BuyButton, scene.m_PriceDisplay) = AddBuy("Play", "Collections:Play", Tone.Green);
        (scene.m_BuyAgainButton, scene.m_BuyAgainPriceDisplay) = AddBuy("Again", "Collections:PlayAgain", Tone.Honey);
        var (free, _) = row.BuyButton(
            Tone.Green, "Free play", "1", place, "icon_reward_freespin", rewards: build.Art("collections/icons"));
        Pane.Localize(free, "Collections:Play");
        free.onTapped.Calls(scene, s => s.OnBuyButton);
        scene.m_FreePlayButton = free;
        foreach (var button in new[] { scene.m_BuyButton, scene.m_BuyAgainButton, scene.m_FreePlayButton })
            button.SceneObject.IsActive = false;
        // Belongs to the row and not to a button, so it keeps its state whichever button is
        // showing.
        var badge = row.Tag("tag-coral", 150, -44);
        badge.Write("20% off", TextStyle.Count with { Size = 22 });
        (scene.m_DiscountBadgeContainer, badge.Object.IsActive) = (badge.Object, false);

        var top = screen.Part("Top", new Rect(0, 0, 860, 96));
        // Half of 860 and half of 96, which puts the bar flush into the top right corner.
        top.Hang(Vector2.One, new Vector2(-430, 48));
        var bar = new CurrencyBar(top, [StaticCurrencyHud.Gems]);
        var close = bar.AddCloseButton();
        close.onTapped.Calls(scene, s => s.OnCloseButton);
        scene.m_CloseButton = close;
        // Starts the list with the row alone, so this has to run before AddReward and AddHint
        // append their own parts.
        scene.m_CentredParts = [row.Object];

        (ButtonAdv Button, PriceDisplay Price) AddBuy(string name, string id, Tone tone)
        {
            var (button, price) = row.BuyButton(tone, name, "10", place);
            Pane.Localize(button, id);
            var display = button.SceneObject.AddComponent<PriceDisplay>();
            display.m_PriceLabel = price;
            button.onTapped.Calls(scene, s => s.OnBuyButton);
            // Free tries do not raise the price, and their button has no such line.
            var rises = row.Label(
                "The price rises a little each time.", TextStyle.On(Tone.Grape, 24) with { Contour = Palette.Ink },
                new Rect(-390, 44, 780, 34));
            Pane.Localize(rises, "Collections:PriceRises");
            // As a child of the button the line appears and disappears with it.
            rises.SceneObject.SetParent(button.SceneObject);
            return (button, display);
        }
    }

    /// <summary>The reward appears at the piñata and flies to its owner.</summary>
    private void AddReward(Pane middle, CollectionPinataScene scene)
    {
        const float size = 190, time = 620;
        var place = middle.Point("Prize", 0, FishHeight);
        var icon = place.Part("Icon", new Rect(-size / 2, 4, size, size));
        icon.Hang(new Vector2(0.5f), new Vector2(0, 98));
        var flight = icon.Object.AddComponent<RewardFlyToCharacterScript>();
        flight.m_PinataScene = scene;
        scene.m_RewardIconTransform = icon.Transform;
        var backing = icon.Middle("Light", 330, 330);
        scene.m_RewardBacking = backing.Fill("glow");
        backing.Object.SetParent(icon.Object, keepWorld: false);
        var tile = icon.RewardTile(new Rect(0, 0, size, size));
        FurnishPrize(tile, size);
        scene.m_RewardDisplay = tile.Behaviour;
        scene.m_RewardBacking.SceneObject.IsActive = tile.Object.IsActive = false;

        // The way from the icon to a point 200 above the floor at the wearer. The icon rests 98
        // below FishHeight, so the height is 334 - 200 + 60 - 98 = 96 downwards.
        var way = new Vector2(WearerX, Floor - 200 - FishHeight - 98) * Pane.Unit;
        // Drawing heights grow downwards but clip heights grow upwards, so the sign is turned.
        way.Y = -way.Y;
        // The icon swells to 1.12 by 180, then shrinks to 0.4 while it travels, and at 620 the
        // script hears that it has arrived.
        var toWearer = new ClipDraft(icon.Object)
            .Move(icon.Object, (0, Vector2.Zero), (180, new Vector2(0, 40)), (time, way, Ease.InOutSine))
            .Scale(icon.Object, (0, 1), (180, 1.12f), (time, 0.4f))
            .Call(time, flight, f => f.FlyToCharacterAnimationFinished).Finish();
        scene.m_RewardAnimator = icon.Object.AddComponent<Animator>();
        // Both flags start the same flight, and only from Rest. AtEnd returns to Rest by itself,
        // so the next prize can fly.
        scene.m_RewardAnimator.Data = m_Bundle.Add("pinata_prize", new AnimatorData()
            .AddState("Rest", new ClipDraft(icon.Object).Finish())
            .AddState("Flight", toWearer)
            .OnFlag("FlyToAvatar", true, "Flight", "Rest")
            .OnFlag("FlyToCharacter", true, "Flight", "Rest")
            .AtEnd("Flight", "Rest"));
        scene.m_CentredParts = [.. scene.m_CentredParts, place.Object];
    }

    /// <summary>
    /// The words start as an inactive object, while the hand stays active and is hidden by the
    /// opacity 0 of its Hidden state.
    /// </summary>
    private void AddHint(Pane middle, CollectionPinataScene scene)
    {
        const float time = 1500;
        var words = middle.Point("Hint", 0, 252);
        Pane.Localize(
            words.Label("Swipe!", TextStyle.TitleOn(Tone.Grape, 44) with { Contour = Palette.Ink }, new Rect(-400, -40, 800, 80)),
            "Collections:Swipe");
        (scene.m_TutorialText, words.Object.IsActive) = (words.Object, false);
        var place = middle.Point("Hand", 0, FishHeight);
        // The clip moves and fades this inner point. The outer one, which carries the animator and
        // is listed in m_CentredParts, keeps its own position.
        var hand = place.With(art).Point("Drawn", 0, 0);
        hand.Picture("hand-hint", 0, 0, angle: -18);
        hand.Object.AddComponent<CanvasGroup>();
        var script = place.Object.AddComponent<HandSwipeAnimationScript>();
        // One swipe: visible by 200, waits on the left until 300, reaches the right at 1000, and
        // fades from 1100 to 1500, when the script is told.
        var steps = new ClipDraft(place.Object)
            .Fade(hand.Object, (0, 0), (200, 1), (1100, 1), (time, 0))
            .Move(hand.Object, (0, new Vector2(-170, 20)), (300, new Vector2(-170, 20)), (1000, new Vector2(170, -10), Ease.InOutSine))
            .Call(time, script, s => s.AnimationFinished).Finish();
        scene.m_HandSwipeAnimator = place.Object.AddComponent<Animator>();
        // Shown has no AtEnd, so it lasts until Showing is cleared.
        scene.m_HandSwipeAnimator.Data = m_Bundle.Add("pinata_hand", new AnimatorData()
            .AddState("Hidden", new ClipDraft(place.Object).Fade(hand.Object, (0, 0)).Finish())
            .AddState("Shown", steps)
            .OnFlag("Showing", true, "Shown", "Hidden")
            .OnFlag("Showing", false, "Hidden", "Shown"));
        scene.m_HandSwipeContainer = place.Object;
        scene.m_CentredParts = [.. scene.m_CentredParts, words.Object, place.Object];
    }

    /// <summary>Celebration of a completed collection.</summary>
    private void AddCelebration(Pane middle, CollectionPinataScene scene)
    {
        var all = middle.Point("Celebration", 0, 0);
        (float X, float Y)[] spots = [(-420, -180), (420, -220), (0, -60), (-240, 120), (300, 80)];
        // Spots are named from 1 to 5. The clip below passes the same numbers to
        // OnCelebrationPlayEffect, so keep the names and the calls in step.
        foreach (var (i, spot) in spots.Index())
            all.Point($"CelebrationParticleSpot{i + 1}", spot.X, spot.Y);
        var title = all.Part("Title", new Rect(-330, -300, 660, 150));
        Pane.Localize(title.Ribbon("All yours!", top: 30), "Collections:Complete");
        title.Object.AddComponent<CanvasGroup>();
        var script = all.Object.AddComponent<PinataCelebrationScript>();
        script.m_PinataScene = scene;
        // Left unfinished here, because the loop and the closing call below still add steps to
        // this same draft.
        var steps = new ClipDraft(all.Object)
            .Fade(title.Object, (0, 0), (200, 1), (2700, 1), (3000, 0))
            .Scale(title.Object, (0, 0.7f), (260, 1.06f), (380, 1));
        // One burst every 380: at 150, 530, 910, 1290 and 1670, all before the title begins to
        // fade at 2700.
        foreach (var (i, _) in spots.Index())
            steps.Call(150 + i * 380, script, s => s.OnCelebrationPlayEffect, i + 1);
        steps.Call(3000, script, s => s.OnCelebrationDone);
        scene.m_CelebrationAnimator = all.Object.AddComponent<Animator>();
        scene.m_CelebrationAnimator.Data = m_Bundle.Add("pinata_celebration", new AnimatorData()
            .AddState("Rest", new ClipDraft(all.Object).Fade(title.Object, (0, 0)).Finish())
            .AddState("Celebration", steps.Finish())
            .OnFlag("Celebrate", true, "Celebration", "Rest"));
    }

    private void AddOdds(Pane screen, CollectionPinataScene scene, Pane prize)
    {
        var info = screen.Part("Info", new Rect(0, 0, 360, 70));
        info.Hang(new Vector2(0, 1), new Vector2(196, 52));
        // Sits on the part with the info button and not on the modal layer, which starts inactive,
        // so the script is there to answer the first click.
        var odds = scene.m_OddsModal = info.Object.AddComponent<CollectionOddsModal>();
        var open = info.CreamButton("What is inside?", new Rect(0, 0, 320, 60));
        Pane.Localize(open, "Collections:Odds");
        open.onTapped.Calls(odds, o => o.OnInfoButton);
        prize.AsButton().onTapped.Calls(odds, o => o.OnInfoButton);

        var all = screen.Layer("Odds");
        all.Dim(0.55f);
        (odds.m_ModalContainer, all.Object.IsActive) = (all.Object, false);
        all.BackKey().Calls(odds, o => o.OnInfoCloseButton);
        var panel = all.Middle("Panel", 980, 560);
        panel.Fill("panel");
        odds.m_TitleTextObj = panel.Title("Nell's regatta", Tone.Grape, 480);
        panel.CloseButton().onTapped.Calls(odds, o => o.OnInfoCloseButton);
        var nell = panel.Point("Nell", 200, 506, 1.45f);
        var figure = odds.m_AvatarAnim = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().InCloset, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        nell.Object.AddComponent<ManualAvatarEquipsComponent>();
        odds.m_Picture = panel.LatePicture(new Rect(50, 90, 290, 380));
        odds.m_Chances = panel.ChanceList(new Rect(366, 66, 574, 400));
        var time = panel.Part("Time left", new Rect(366, 484, 170, 40));
        time.Fill("tag-coral");
        (odds.m_TimedContainer, odds.m_TimedText) = (time.Object, time.Label("2d 6h", TextStyle.Count with { Size = 22 }));
        (odds.m_PinataScene, odds.m_Stage) = (scene, scene.m_CharacterContainer);
    }
}
