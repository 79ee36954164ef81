/*
 * Builds the noticeboard scene and adds it to the bundle under the name of its root. Add makes the
 * window and its cork board, then AddPoster makes one poster for each shop and AddSheet the paper
 * beside them. The posters lie on one spot and the two layers of the sheet share one area, so the
 * Noticeboard component gets references to them and decides which are seen.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Board with the poster of the day, and the reward of its clip beside it.</summary>
internal sealed class NoticeboardScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    private const float Width = 820;

    public void Add()
    {
        var screen = Pane.Screen(Noticeboard.s_Path.name!, build.Kit);
        var board = screen.Object.AddComponent<Noticeboard>();
        var panel = screen.OpenWindow(Width, 560);
        board.m_Window = panel.Behaviour;
        panel.FadeWhenCovered();
        Pane.Localize(panel.Title("Noticeboard", width: 420), "Noticeboard:Title");
        panel.CloseButton().onTapped.Calls(board, b => b.OnClosePressed);
        screen.BackKey().Calls(board, b => b.OnClosePressed);

        var cork = panel.With(art).Part("Board", new Rect(34, 60, Width - 68, 466));
        cork.Fill("cork");
        cork.Picture("note-lines", 392, 44);
        cork.Picture("note-ship", 668, 46);
        // Keeps the order of ShopClip.All, which is also the order of the films on the clip
        // screen, so one index fits both.
        board.m_Posters = [.. ShopClip.All.Select(shop => AddPoster(cork, shop))];
        AddSheet(cork, board);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private SceneObject AddPoster(Pane cork, ShopClip shop)
    {
        const float width = 296, height = 392, edge = 14, heightOfPicture = 290;
        var poster = cork.Part(shop.Name, new Rect(36, 42, width, height));
        poster.Fill("poster");
        // An edge of 14 on both sides leaves 296 - 28 = 268 for the picture. It ends at 14 + 290 =
        // 304, where the label starts, and the label's 76 end at 380 of 392.
        var picture = poster.Part("Picture", new Rect(edge, edge, width - 2 * edge, heightOfPicture));
        picture.Fill("picture").Colour = shop.Sky;
        // Clouds and light come from the shared kit, while lawn and shop are drawn with the art of
        // this feature.
        var scene = picture.With(build.Kit);
        scene.Picture("stage-cloud", 54, 60, 0.7f);
        scene.Picture("stage-cloud", 222, 92, 0.5f);
        scene.Light(new Rect(-16, 10, 300, 270));
        picture.Picture("poster-lawn", 0, heightOfPicture - 88);
        // Scales the drawing down from its size in the clip, so the shops keep their proportions
        // to each other: 1.95 becomes about 0.82.
        var size = shop.Size * 0.42f;
        picture.Picture(shop.Name, picture.Size.X / 2 - 10, heightOfPicture - 34, size);
        var name = poster.With(build.Kit).Label(
            "The Shop", TextStyle.Headline, new Rect(edge, heightOfPicture + edge, width - 2 * edge, 76));
        Pane.Localize(name, shop.TitleId);
        poster.Picture("pin", width / 2, 8);
        return poster.Object;
    }

    /// <summary>Shows today's task, or that it is done.</summary>
    private void AddSheet(Pane cork, Noticeboard board)
    {
        const float width = 352, height = 312;
        var sheet = cork.Part("Sheet", new Rect(362, 122, width, height));
        sheet.Fill("poster");
        sheet.Picture("pin", width / 2, 8);
        var paper = sheet.With(build.Kit);

        var offer = paper.Layer("Offer");
        board.m_Offer = offer.Object;
        Pane.Localize(
            offer.Label("The clip of the day brings you this:", TextStyle.Body, new Rect(18, 22, width - 36, 66)),
            "Noticeboard:Offer");
        board.m_Reward = offer.RewardTile(new Rect((width - 104) / 2, 96, 104, 104)).Behaviour;
        var watch = offer.GrapeButton("Watch", new Rect(56, 216, width - 112, 70));
        watch.onTapped.Calls(board, b => b.OnWatchPressed);
        Pane.Localize(watch, "RewardedAdOffer:Watch");

        var done = paper.Layer("Tomorrow");
        (board.m_Tomorrow, done.Object.IsActive) = (done.Object, false);
        done.Picture("icon-clock", width / 2, 84, 1.8f);
        Pane.Localize(
            done.Label("Tomorrow", TextStyle.Headline with { Size = 38 }, new Rect(18, 136, width - 36, 56)),
            "Noticeboard:Tomorrow");
        Pane.Localize(
            done.Label("there is a new poster.", TextStyle.Body, new Rect(18, 196, width - 36, 76)),
            "Noticeboard:NewPoster");
    }
}
