/*
 * Builds the modal that offers to continue a shift for money, a clip or a ticket. Add makes the
 * screen for one asset path, and the helper methods each draw a part of it and store references in
 * the PayToContinueModal for the game to use. Variants of one thing, such as the progress, the
 * reward, the price and the decline button, are laid over each other in the same place. Animate
 * comes after the drawing, since its clips need the finished panel and the countdown numbers, and
 * each clip ends with a call to the modal.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Nell asks whether to continue the shift: distance to the next star, reward, and price.</summary>
internal sealed class ContinueScene(ContentBuild build, Artwork art)
{
    private const float Width = 880, Height = 676;
    /// <summary>
    /// The column to the right of the picture, which ends at 330. Inside is 880 - 362 - 40 = 478,
    /// so 40 stay free on the right.
    /// </summary>
    private const float Left = 362, Inside = Width - Left - 40;

    /// <summary>
    /// Each name is used twice, for a state in Animate and for a field of the modal in Add, so the
    /// two agree.
    /// </summary>
    private const string Coming = "Coming", Going = "Going", Counting = "Counting";

    public void Add(AssetPath path)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<PayToContinueModal>();
        modal.m_ModalScenePath = new() { m_BundleName = path.bundle, m_SceneName = path.name };
        modal.m_RemoveOnceHidden = true;
        // Holds everything but the countdown, so that Counting can fade it out and switch it off
        // as one.
        var all = screen.Layer("All");
        all.Dim(0.45f);
        var panel = all.Middle("Panel", Width, Height).Panel(new Rect(0, 0, Width, Height));
        AddNell(panel.Part("Picture", new Rect(30, 108, 300, 460)), modal);
        AddTitles(panel, modal);
        modal.m_BodyLabel =
            panel.Label("The next star is 45 away.", TextStyle.Body, new Rect(Left, 72, Inside, 62));
        AddStars(panel.Part("Stars", new Rect(Left, 156, Inside, 64)), modal);
        AddTruckBucks(panel.Part("Earned", new Rect(Left, 156, Inside, 64)), modal);
        AddRewards(panel.Tray(new Rect(Left, 250, Inside, 136)), modal);
        AddPurchase(panel, modal);
        // Below the score and the guests served, which stay visible.
        var money = all.Part("Money", new Rect(0, 0, 240, 96));
        money.Hang(new Vector2(0, 1), new Vector2(120, 110));
        modal.m_CurrencyHUD = new CurrencyBar(money, [StaticCurrencyHud.Gems]).Hud;
        // Hangs on the screen and not on the layer above, which is switched off while the numbers
        // are still running.
        var numbers = AddCountdown(screen.With(art).Middle("Countdown", 0, 0));

        modal.m_Animator = screen.Object.AddComponent<Animator>();
        (modal.m_ShowAnimName, modal.m_HideAnimName, modal.m_PurchaseAnimationName) = (Coming, Going, Counting);
        modal.m_Animator.Data = build.Bundle(path.bundle!)
            .Add("pay_to_continue_clips", Animate(screen.Object, modal, all.Object, panel.Object, numbers));
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private static AnimatorData Animate(
        SceneObject screen, PayToContinueModal modal, SceneObject all, SceneObject panel, SceneObject[] numbers)
    {
        const float step = 700;
        var (coming, going, counting) = (new ClipDraft(screen), new ClipDraft(screen), new ClipDraft(screen));
        // The panel overshoots to 1.04 and settles at 320, and the modal hears about it at 330,
        // once all movement is over.
        coming.Fade(all, (0, 0), (180, 1)).Scale(panel, (0, 0.7f), (220, 1.04f), (320, 1))
            .Call(330, modal, m => m.OnShowAnimFinished);
        going.Fade(all, (0, 1), (60, 1), (200, 0)).Scale(panel, (0, 1), (80, 1.03f), (220, 0.8f))
            .Call(230, modal, m => m.OnHideAnimFinished);
        counting.Fade(all, (0, 1), (160, 0)).Scale(panel, (0, 1), (160, 0.9f))
            // Tables and stations can already be tapped.
            .Set(all, part => part.IsActive, (0, true), (170, false));
        foreach (var (i, number) in numbers.Index())
        {
            // Sets the numbers to size 0, so none shows while the modal comes in.
            coming.Scale(number, (0, 0));
            // The first waits until the layer has faded at 160. With a step of 700 the numbers
            // start at 160, 860 and 1560.
            var start = 160 + i * step;
            // Each number pops up to 2.3, settles at 2, shrinks slowly to 1.9 and is gone just as
            // the next begins. The key at its start holds it at 0 until its turn; without it the
            // number would grow from time 0.
            counting.Scale(
                number, (0, 0), (start, 0), (start + 130, 2.3f), (start + 220, 2), (start + step - 90, 1.9f),
                (start + step, 0));
        }
        // 160 + 3 * 700 + 10 = 2270, just after the last number has vanished.
        counting.Call(160 + numbers.Length * step + 10, modal, m => m.OnCountdownAnimationFinished);
        return new AnimatorData()
            .AddState(Coming, coming.Finish())
            .AddState(Going, going.Finish())
            .AddState(Counting, counting.Finish());
    }

    private static SceneObject[] AddCountdown(Pane middle)
    {
        // One tone for each number, counted down from 3. The 3 in the names below is fixed, so
        // with a fourth tone it must be raised too, or the last number would be 0.
        Tone[] tones = [Tone.Coral, Tone.Honey, Tone.Green];
        return
        [
            .. tones.Select((tone, i) =>
            {
                var number = middle.Point($"{3 - i}", 0, 0, 0);
                number.Picture($"continue-count-{3 - i}", 0, 0);
                number.Label($"{3 - i}", TextStyle.On(tone, 60), new Rect(-40, -40, 80, 76));
                return number.Object;
            }),
        ];
    }

    /// <summary>Adds Nell, who is sad after a missed star, and happy when there is one more to win.</summary>
    private void AddNell(Pane frame, PayToContinueModal modal)
    {
        modal.m_VenueBackgroundImage = frame.With(art).Picture(PayToContinueModal.kBackgroundImage, 150, 230);
        // The three figures stand on the same spot and differ in their movement.
        modal.m_PositivePimsy = AddFigure("Glad", NellMovements.Cheering);
        modal.m_NegativePimsy = AddFigure("Sorry", "IdleWatchResults");
        modal.m_NegativePimsyVIP = AddFigure("Sorry again", "ShoulderShrug");
        var bubble = frame.Part("Says", new Rect(150, 20, 200, 84));
        bubble.Fill("bubble");
        Pane.Localize(
            bubble.Label("Shall we try again?", TextStyle.Small.Centred, new Rect(12, 6, 176, 64)),
            "PayToContinueModal:OneMoreTry");
        modal.m_PimsySpeechBubble = bubble.Object;

        SceneObject AddFigure(string name, string movement)
        {
            // The feet are returned and not the figure, so that switching one also switches its
            // shadow.
            var feet = frame.Point(name, 150, 410, 1.25f);
            feet.With(art).Picture("shadow", 0, 0);
            var figure = feet.Point("Figure", 0, 0).Object.AddComponent<SkeletonGraphic>();
            figure.Data = build.Get<NellContent>().Skeleton;
            (figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (movement, true, false);
            NellContent.Dress(figure.SceneObject);
            return feet.Object;
        }
    }

    private static void AddTitles(Pane panel, PayToContinueModal modal)
    {
        modal.m_TitleLabel = panel.Title("Keep going?", Tone.Grape, 400);
        (modal.m_PositiveCloseButton, modal.m_NegativeCloseButton) = (AddDecline("Stop"), AddDecline("Give up"));

        ButtonAdv AddDecline(string name)
        {
            // Both buttons have the same place and text, centred in the column with 74 free on
            // either side. Their object names tell them apart.
            var decline = panel.CreamButton("End the shift", new Rect(Left + 74, 572, Inside - 148, 64));
            decline.SceneObject.Name = name;
            Pane.Localize(decline, "PayToContinueModal:Decline");
            return decline;
        }
    }

    private void AddStars(Pane stars, PayToContinueModal modal)
    {
        // The column is 478 wide, so the bar gets 478 - 134 - 26 = 318. The middle is half of the
        // part's height of 64.
        const float icon = 26, start = 134, middle = 32;
        var bar = stars.Part("Bar", new Rect(start, middle - 17, stars.Size.X - start - 26, 34));
        modal.m_ProgressBarFill = bar.ProgressBar(Tone.Honey, new Rect(0, 0, bar.Size.X, 34), 0);
        var places = stars.Part("Places", new Rect(start, middle, bar.Size.X, 0));
        (places.Transform.Pivot, places.Transform.AnchoredPosition) =
            (new Vector2(0, 0.5f), new Vector2(start, -middle) * Pane.Unit);
        modal.m_ProgressBarStars =
        [
            .. Enumerable.Range(1, 3).Select(i =>
            {
                var star = places.Point($"Star {i}", 0, 0);
                // Tied to the left end of the bar, so that its horizontal position is the distance
                // along the bar.
                star.Transform.AnchorMin = star.Transform.AnchorMax = new Vector2(0, 0.5f);
                var tag = star.Point("Target", 0, 35, 0.8f).Tag("tag-paper", 0, 0);
                return new PayToContinueModal.PTCProgressBarStar
                {
                    m_Target = tag.Write("450", TextStyle.Number),
                    m_Tag = tag.Object,
                    m_RectTransform = star.Transform,
                    m_Off = star.Picture("star-24-empty", 0, 0, 1.1f),
                    m_On = star.Picture("star-24", 0, 0, 1.1f),
                };
            }),
        ];
        var sign = stars.Point("Goal", icon, middle);
        sign.Picture("sign", 0, 0, 0.66f);
        modal.m_ProgressBarGoalIcon = new()
        {
            m_Coin = sign.Picture("icon-coin", 0, 0, 0.9f),
            m_Heart = sign.Picture("icon-heart", 0, 0, 0.9f),
            m_Customer = sign.Picture("icon-smile", 0, 0, 0.9f),
            m_ProjectPoints = sign.LatePicture(new Rect(-22, -22, 44, 44)),
        };
        modal.m_ProgressBarStatLabel =
            stars.Label(
                "1,055", TextStyle.Number with { Size = 22 }, new Rect(icon + 29, 16, start - icon - 38, 32));
        modal.m_StarProgressContainer = stars.Object;
        build.Get<LevelsContent>().Goals.Replace(stars.Object, "star-24");
    }

    private void AddTruckBucks(Pane earned, PayToContinueModal modal)
    {
        modal.m_TruckBuckCount = earned.TextWithIcon(
            "120", TextStyle.Number with { Size = 44 }, new Rect(0, 0, earned.Size.X, earned.Size.Y), build.Kit, "icon-dollar", 0.9f);
        modal.m_TruckBuckProgressContainer = earned.Object;
    }

    private void AddRewards(Pane tray, PayToContinueModal modal)
    {
        tray.Light(new Rect(20, 0, 200, 136));
        var (paid, clip) = (tray.Layer("For money"), tray.Layer("For a clip"));
        (modal.m_GemRewards, modal.m_AdRewards) = (paid.Object, clip.Object);
        // The layer for money gets both rewards, time and guests, and the layer for a clip only
        // time.
        AddTime(paid);
        // Only kitchens have clips, and they are open for a limited time.
        AddTime(clip);
        AddReward(
            paid, "Customers", "PayToContinueModal:MoreCustomers", p => p.With(art).Picture("start-guests", 120, 68));

        static void AddTime(Pane panel) =>
            AddReward(panel, "Timer", "PayToContinueModal:MoreTime", p => p.Picture("icon-clock", 120, 68, 1.9f));
    }

    /// <param name="name">Name by which the game finds the reward.</param>
    private static void AddReward(Pane panel, string name, string id, Action<Pane> draw)
    {
        var reward = panel.Layer(name);
        draw(reward);
        var style = TextStyle.On(Tone.Green, 58) with { ContourWidth = 5 };
        // The text starts at 210, right of the drawing, and is 478 - 230 = 248 wide, which keeps
        // 20 free on the right.
        reward.Label("+20 s", style, new Rect(210, 14, panel.Size.X - 230, 72));
        Pane.Localize(
            reward.Label("more time", TextStyle.Caption.Centred, new Rect(210, 88, panel.Size.X - 230, 32)), id);
    }

    private void AddPurchase(Pane panel, PayToContinueModal modal)
    {
        const float price = 126;
        var place = new Rect(Left + 24, 412, Inside - 48, 92);
        var button = modal.m_PurchaseButton = panel.GreenButton("Keep going", place);
        button.SceneObject.Name = "Keep going";
        var look = button.SceneObject.GetComponent<ButtonLook>()!;
        var word = look.m_Text!;
        Pane.Localize(word, "PayToContinueModal:Continue");
        // Makes room for the price beside the text.
        word.Transform.SizeDelta -= new Vector2(price, 0) * Pane.Unit;
        // Moves by half of what the width lost. With a central pivot the left edge stays where it
        // was, and the 126 come free on the right.
        word.Transform.AnchoredPosition -= new Vector2(price / 2, 0) * Pane.Unit;
        // Counted from the button's corner, although the panel makes it: 430 - 126 - 18 = 286. The
        // change of parent below keeps these numbers, because keepWorld is false.
        var faces = panel.Part("Price", new Rect(place.Width - price - 18, 22, price, 42));
        faces.Fill("pill-42").Colour = Tone.Green.Lip.WithAlpha(0.45f);
        faces.Object.SetParent(word.SceneObject.Parent, keepWorld: false);
        // The drawing that the player knows from the rewards.
        var ticket = AssetInBundle.GetLevelContinueIcon((int)StaticConfig.LevelContinueType.NonCooking).name;
        modal.m_GemPurchaseNode = AddFace("For money", "icon-pearl", out var amount).Object;
        modal.m_GemCostLabel = amount;
        modal.m_AdPurchaseNode = AddFace("For a clip", "icon-play", out var watched).Object;
        Pane.Localize(watched, "PayToContinueModal:Free");
        // Given no icon name, the face draws the ticket. The label for owned tickets belongs to
        // this face, so it shows only with it. Its left edge, 126 + 18 - 430 = -286, cancels the
        // offset of the pill, so it spans the whole button.
        var free = AddFace("With a ticket", "", out var tickets);
        modal.m_FreePurchaseNode = free.Object;
        tickets.Text = "1";
        // Below the button.
        modal.m_OwnedContinuesLabel =
            free.Label("Your tickets: 2", TextStyle.Caption.Centred, new Rect(price + 18 - place.Width, 84, place.Width, 32));
        modal.m_PayToContinueIcon = panel.With(build.Art("icons")).Picture(ticket, 0, 0);
        modal.m_PayToContinueIcon.SceneObject.IsActive = false;
        // At 830, just right of the button, which ends at 816, and level with its middle: 412 + 46
        // = 458.
        modal.m_WaitingSpinner = panel.Point("Waiting", Left + Inside - 10, 458).NotchWheel().SceneObject;

        Pane AddFace(string name, string icon, out Label label)
        {
            var face = faces.Layer(name);
            if (icon.Length > 0)
                face.Picture(icon, 28, 21, 0.82f);
            else
                face.With(build.Art("icons")).Picture(ticket, 30, 21, 0.5f);
            label = face.Label("5", TextStyle.Number.In(Palette.White), new Rect(52, 0, 66, 42));
            return face;
        }
    }
}
