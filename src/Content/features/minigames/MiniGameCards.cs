using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Cards in the list of mini-games.</summary>
internal sealed class MiniGameCards(ContentBuild build)
{
    public const float Width = 1300, Pitch = 236;

    private const float Height = 216;

    /// <summary>Ids of the games in the tables.</summary>
    private static readonly int[] s_Games = [1, 2, 5, 6, 7, 8, 9];

    private readonly BundleDraft m_Bundle = build.Bundle("bundle_minigames");

    public SceneObject MakeGame()
    {
        const float text = 372, wide = 500;
        var slot = Make("MiniGamesSlot");
        var view = slot.Object.AddComponent<MiniGamesSlot>();
        (view.m_RootTransform, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        var card = slot.Card(new Rect(4, 8, Width - 8, Height));
        view.m_SlotBG_Normal = card.Object;
        view.m_MinigameCard = card.LateBanner(new Rect(14, 12, 306, 192));
        view.m_MinigameIcon = card.LatePicture(new Rect(270, 128, 84, 84));
        view.m_MinigameName = card.Label("Feeding Time", TextStyle.Headline.Left with { Size = 34 }, new Rect(text, 14, 420, 46));
        view.m_MinigameDesc = card.Label(
            "Catch 12 buns, and keep a life.", TextStyle.Body.Left, new Rect(text, 60, wide, 68));
        view.m_ProgressText = card.Label("9/12", TextStyle.Number, new Rect(text - 10, 134, 130, 40));
        var steps = new Rect(text + 134, 136, 369, 36);
        view.m_Steps = AddSteps(card, steps);
        Pane.Localize(
            card.Label("Best", TextStyle.Caption.Centred with { Size = 23 }, new Rect(text - 10, 176, 130, 26)),
            "minigame:card:best");
        view.m_StepsText = card.Label(
            "3 more wins for the prize", TextStyle.Caption.Centred with { Size = 23 }, steps with { Y = 176, Height = 26 });
        view.m_MinigameCompleteRewardIcon = [AddReward(card, view, 0, 886), AddReward(card, view, 1, 968)];
        view.m_DimmedColor = Colour.White.WithAlpha(0.5f);
        view.m_RewardAmounts = [.. view.m_MinigameCompleteRewardIcon.Select(
            static icon => icon.SceneObject.FindBelow<Label>(withInactive: true)!)];

        var timer = card.Part("Time", new Rect(Width - 220, 10, 190, 32));
        (view.m_TimerAnimRoot, view.m_TimeLeftText) = (timer.Object, timer.Pill("1h 20m", 180, 0));
        var done = card.Layer("Done");
        view.m_ChainCompletedMsg = done.Label("Well done!", TextStyle.Headline, new Rect(text, 60, wide, 68));
        view.m_MinigameCompleteParent = done.Object;

        var play = card.GreenButton("Play", new Rect(1064, 88, 210, 92));
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(view, v => v.OnPlayButtonClicked);
        view.m_ActionButtonLarge = (CanvasTransform)play.Transform;
        var (buy, price) = card.BuyButton(Tone.Honey, "Play", "50", new Rect(1058, 88, 224, 92));
        buy.SceneObject.Name = "Buy";
        Pane.Localize(buy, "LevelIntro:Play");
        buy.onTapped.Calls(view, v => v.OnPlayButtonClicked);
        view.m_BuyButton = (CanvasTransform)buy.Transform;
        view.m_BuyPrice = buy.SceneObject.AddComponent<PriceDisplay>();
        view.m_BuyPrice.m_PriceLabel = price;

        view.m_InfoPopup = card.InfoBox(new Rect(text, 10, 448, 114));
        card.RoundButton(Tone.Teal, "icon-info", text + 476, 38, 24).onTapped.Calls(view, v => v.OnInfoButtonClicked);
        return m_Bundle.Add("MiniGamesSlot", slot.Object);
    }

    public SceneObject MakeComingSoon()
    {
        const int inFirst = 4;
        // Both rows are equally wide, so the pictures in the second one are larger.
        const float gap = 14, room = 4 * 304 + 3 * gap, top = 116;
        var inLast = s_Games.Length - inFirst;
        float[] widths = [(room + gap) / inFirst - gap, (room + gap) / inLast - gap];
        var height = top + widths.Sum() * 0.625f + gap + 36;
        var slot = Make("MiniGameComingSoonSlot", height + Pitch - Height);
        var view = slot.Object.AddComponent<MiniGameComingSoonSlot>();
        (view.m_Transform, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        var card = slot.Card(new Rect(4, 8, Width - 8, height));
        Pane.Localize(
            card.Label("More games soon.", TextStyle.Headline with { Size = 40 }, new Rect(40, 24, Width - 80, 80)),
            "minigame:comingsoon");
        var preview = card.Part("Preview", new Rect(0, top, Width - 8, height - top));
        for (var i = 0; i < s_Games.Length; i++)
        {
            var (row, column) = (i / inFirst, i % inFirst);
            preview.With(build.Art("minigames")).Picture(
                $"minigame_picture_{s_Games[i]}", (preview.Size.X - room) / 2 + column * (widths[row] + gap),
                row * (widths[0] * 0.625f + gap), widths[row] / 1600);
        }
        preview.Object.AddComponent<MiniGameUIEnable>().m_CanvasGroup = preview.Object.AddComponent<CanvasGroup>();
        return m_Bundle.Add("MiniGameComingSoonSlot", slot.Object);
    }

    /// <summary>Adds a row with the wins on the way to the prize.</summary>
    public static MiniGameStep[] AddSteps(Pane pane, Rect place)
    {
        const int wins = 3;
        var width = place.Width / wins;
        return [.. Enumerable.Range(0, wins).Select(i => AddStep(pane, place with { X = place.X + i * width, Width = width }))];
    }

    private static MiniGameStep AddStep(Pane row, Rect place)
    {
        var pane = row.Part("Step", place);
        var all = new Rect(0, 0, place.Width, place.Height);
        var step = pane.Object.AddComponent<MiniGameStep>();
        step.m_Done = pane.ProgressBar(Tone.Green, all, 1).SceneObject;
        step.m_Missing = pane.ProgressBar(Tone.Green, all, 0).SceneObject;
        step.m_Number = pane.Label("1", TextStyle.On(Tone.Green, 26) with { Contour = Palette.Ink }, all);
        step.m_Tick = pane.Picture("icon-check", place.Width / 2, place.Height / 2, 0.8f).SceneObject;
        return step;
    }

    private static AsyncImageLAF AddReward(Pane card, MiniGamesSlot view, int index, float x)
    {
        var place = card.Part($"Reward {index + 1}", new Rect(x, 114, 76, 76));
        place.Fill("tile");
        place.AsButton().Clicked.Calls(view, v => v.OnRewardIconTapped, index);
        var picture = place.Object.AddComponent<AsyncImageLAF>();
        picture.m_SizeImagesToNativeOnLoad = false;
        picture.m_NewImageSlot = place.Part("Picture", new Rect(8, 6, 60, 60)).Object.AddComponent<Image>();
        (picture.m_NewImageSlot.KeepsAspect, picture.m_NewImageSlot.TakesRays) = (true, false);
        place.Pill("200", 76, 58);
        view.m_RewardTicks.Add(place.Picture("tick", 69, 7).SceneObject);
        return picture;
    }

    private Pane Make(string name, float height = Pitch)
    {
        var slot = Pane.Template(name, build.Kit, Width, height);
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        return slot;
    }
}
