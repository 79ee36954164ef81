/*
 * Builds five windows about the van event, each a scene of its own in the bundle passed in. Add
 * runs one method per window; each gets a modal component and an empty panel from Make, draws the
 * panel, and stores the drawn pieces in the modal's m_ fields. Buttons are wired to methods of
 * that modal, so behaviour lives there and only layout lives here. Texts written in the code are
 * paired with localization ids, either through Pane.Localize or through ids stored on the modal.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows about the event of the fish van: announcement, stages, currency, and final prize.</summary>
internal sealed class CookEventWindows(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Venue id of the van, used to tag its picture and its intro style. CookingContent holds the
    /// same number for its boost check, so change both together.
    /// </summary>
    private const int Van = 10;

    /// <summary>Adds a window in its own scene, closed by its cross and by the back key.</summary>
    public static (TModal Modal, Pane Panel) Make<TModal>(
        ContentBuild build, BundleDraft bundle, AssetPath path, float width, float height)
        where TModal : PlainWindow, new()
    {
        // The scene takes the name of its AssetPath, and the same name registers it in the bundle
        // below, so the two can't drift apart.
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(width, height);
        var modal = screen.Object.AddComponent<TModal>();
        modal.m_Window = panel.Behaviour;
        // The cross and the back key lead to the same handler, which PlainWindow has to offer;
        // that is why TModal is constrained to it.
        panel.CloseButton().onTapped.Calls(modal, m => m.OnClosePressed);
        screen.BackKey().Calls(modal, m => m.OnClosePressed);
        // The scene is handed to the bundle while the panel is still empty. Callers fill the panel
        // after this returns, so they must add to the returned panel and not build another.
        bundle.AddScene(path.name!, screen.Object);
        return (modal, panel);
    }

    public void Add()
    {
        AddComingSoon();
        AddStages();
        AddMoney();
        AddIntro();
        AddClaim();
    }

    /// <summary>
    /// Shortens the calls below by passing on this instance's build and bundle; the static version
    /// serves callers that have no instance.
    /// </summary>
    private (TModal Modal, Pane Panel) Make<TModal>(AssetPath path, float width, float height)
        where TModal : PlainWindow, new() => Make<TModal>(build, bundle, path, width, height);

    private void AddComingSoon()
    {
        const float width = 760, height = 640;
        var (modal, panel) = Make<CookEventComingSoonModal>(ScenePaths.kCookEventComingSoonModal, width, height);
        Pane.Localize(panel.Title("The Fish Van", Tone.Teal, 460), "cooking:title");
        // Coordinates inside a part count from that part's own corner. The quay is 760 - 80 = 680
        // wide, so the van's x of 340 below is its middle.
        var quay = panel.Part("Picture", new Rect(40, 60, width - 80, 280));
        quay.With(build.Art("cooking")).Fill("van-quay");
        AddVan(quay, "van-shut", (width - 80) / 2, 252, 0.72f);
        modal.m_BodyMessage = panel.Label("Soon it stands on the quay again.", TextStyle.Body, new Rect(50, 350, width - 100, 70));
        modal.m_TimeLeftMessage = panel.Label("Opens in 9h 3m", TextStyle.Headline, new Rect(50, 424, width - 100, 50));
        var prizes = panel.TealButton("Prizes", new Rect(width / 2 - 150, height - 120, 300, 84));
        Pane.Localize(prizes, "cook_event:prizes");
        prizes.onTapped.Calls(modal, m => m.OnRewardsButtonPressed);
        // The card takes the place of the plain button: it spans 190 to 570 across, the button 230
        // to 530. Both open the prizes through the same handler, and both objects are given to the
        // modal so that it can switch between them.
        var grand = panel.Part("Grand prize", new Rect(width / 2 - 190, height - 140, 380, 116));
        grand.Fill("card");
        grand.AsButton().onTapped.Calls(modal, m => m.OnRewardsButtonPressed);
        modal.m_GrandPrizeLAF = grand.LatePicture(new Rect(20, 8, 100, 100));
        Pane.Localize(
            grand.Label("First prize", TextStyle.Number.Left, new Rect(136, 10, 230, 46)), "cook_event:grand_prize");
        modal.m_GrandPrizeBonusLabel = grand.Label("+10%", TextStyle.Caption, new Rect(136, 58, 200, 40));
        (modal.m_RewardsButton, modal.m_RewardsButtonGrandPrize) = (prizes.SceneObject, grand.Object);
        // The plain button is the one active at first. Leaving the card active too would draw the
        // two over each other.
        grand.Object.IsActive = false;
    }

    private void AddStages()
    {
        const float width = 1120, height = 690, slot = 334, gap = 20;
        var (modal, panel) = Make<CookEventStagesModal>(ScenePaths.kCookEventStagesModal, width, height);
        var title = panel.Title("The Fish Van", Tone.Teal, 460);
        var top = panel.Label("Click, cook, serve.", TextStyle.Body, new Rect(40, 56, width - 80, 90));
        var bottom = panel.Label("What you learn is yours.", TextStyle.Body, new Rect(60, 488, width - 120, 80));
        var ok = panel.GreenButton("Got it!", new Rect(width / 2 - 170, height - 108, 340, 84));
        ok.onTapped.Calls(modal, m => m.OnOkButtonPressed);
        modal.m_OkButton = ok.SceneObject;
        // The labels and the two id lists below match by position: title, top text, bottom text,
        // button. Adding or moving a label means changing all three lists. Title and button keep
        // the same id in both lists; only the two middle texts differ between preview and active.
        modal.m_Labels = [title, top, bottom, ok.SceneObject.GetComponent<ButtonLook>()!.m_Text!];
        modal.m_StringIds_Preview = ["cooking:title", "cook_event:stages:before", "cook_event:stages:kept", "NewItemModal:Close"];
        modal.m_StringIds_Active = ["cooking:title", "cook_event:stages:how", "cook_event:stages:rounds", "NewItemModal:Close"];
        // Centres three cards with their gaps: (1120 - 1002 - 40) / 2 = 39. The cards start at 39,
        // 393 and 747, and the last ends at 1081, again 39 from the edge.
        var left = (width - 3 * slot - 2 * gap) / 2;
        modal.m_StageSlots = [.. Enumerable.Range(0, 3).Select(i =>
            AddStage(panel.Card(new Rect(left + i * (slot + gap), 154, slot, 326)), i))];
    }

    /// <summary>
    /// Draws one stage card and returns its slot component. The index chooses the scenery and the
    /// text id: 0 has a shut van and the preview note, 1 an open van by day, 2 an open van by
    /// night.
    /// </summary>
    private CookEventStagesModalSlot AddStage(Pane card, int index)
    {
        card.Object.Name = $"Stage {index}";
        var view = card.Object.AddComponent<CookEventStagesModalSlot>();
        card.Stage(new Rect(16, 62, card.Size.X - 32, 244), isNight: index == 2);
        // Two layers share the card, one for a stage that is upcoming or active, one for a
        // finished stage. Each is handed over as a root, so whatever belongs to one state must be
        // added to its layer and not to the card.
        var (open, done) = (card.Layer("Open"), card.Layer("Done"));
        (view.m_Upcoming_Active, view.m_Complete) = ([open.Object], [done.Object]);
        AddVan(open, index == 0 ? "van-shut" : "van-open", card.Size.X / 2, 262, 0.6f);
        AddVan(done, "van-shut", card.Size.X / 2, 270, 0.6f);
        done.Object.AddComponent<CanvasGroup>().Alpha = 0.5f;
        // Both titles have the same place and text id and differ only in style, so the slot can
        // change the look by switching objects. They are named Now and Later to tell them apart.
        view.m_SlotTitle_Active = AddTitle("Now", TextStyle.Headline);
        view.m_SlotTitle_Upcoming_Complete = AddTitle("Later", TextStyle.Headline.In(Palette.Plum));
        // Only the first card gets this note; m_PreviewMessage stays unset on the other two.
        if (index == 0)
        {
            var soon = card.Label("Setting up", TextStyle.Caption.Centred, new Rect(10, 66, card.Size.X - 20, 34));
            Pane.Localize(soon, "cook_event:stages:preview");
            view.m_PreviewMessage = soon.SceneObject;
        }
        // Added to the card itself, not to a layer, so it doesn't depend on which layer is shown.
        // It has its own root for that: m_TimerRoot is the whole chip, m_TimerLabel just the text.
        var time = card.Part("Time", new Rect(card.Size.X / 2 - 120, 262, 240, 40));
        time.Fill("chip");
        (view.m_TimerRoot, view.m_TimerLabel) = (time.Object, time.Label("2d 4h", TextStyle.Number));
        return view;

        SceneObject AddTitle(string name, TextStyle style)
        {
            var label = card.Label("Lunch Hour", style, new Rect(10, 10, card.Size.X - 20, 44));
            label.SceneObject.Name = name;
            // The ids run from cook_event:stage:0 to cook_event:stage:2; a further stage needs a
            // text with the next number.
            Pane.Localize(label, $"cook_event:stage:{index}");
            return label.SceneObject;
        }
    }

    private void AddMoney()
    {
        const float width = 700, height = 500;
        var (modal, panel) = Make<CookEventTruckBuckInfoModal>(ScenePaths.kCookEventTruckBuckInfoModal, width, height);
        modal.m_TitleMsg = panel.Title("Sand dollars", Tone.Honey, 460);
        var pictures = panel.Part("Van", new Rect(30, 60, 280, 290));
        AddVan(pictures, "van-open", 140, 272, 0.8f);
        // Ties the picture of the van to its venue id, so the modal can tell which object belongs
        // to which venue.
        modal.m_VenueSpecificObjects = [new() { m_VenueId = Van, m_GameObject = pictures.Object }];
        modal.m_BodyMsg = panel.Label("Each shift in the van pays some.", TextStyle.Body, new Rect(310, 76, 350, 150));
        // The chip is the root handed to the modal, so icon and number are shown or hidden
        // together. The number starts at 70 to leave room for the icon.
        var needed = panel.Part("Needed", new Rect(350, 236, 260, 64));
        needed.Fill("chip");
        needed.Picture("icon-dollar", 34, 32, 1.1f);
        modal.m_NeededTruckBuckCounts = [needed.Label("300", TextStyle.Headline, new Rect(70, 0, 170, 64))];
        modal.m_NeedTruckBucksRoot = needed.Object;
        var play = panel.GreenButton("To the van", new Rect(width / 2 - 170, height - 120, 340, 84));
        Pane.Localize(play, "cook_event:stages:go");
        play.onTapped.Calls(modal, m => m.OnPlayButtonPressed);
    }

    private void AddIntro()
    {
        const float width = 760, height = 600;
        var (modal, panel) = Make<CookEventIntroModal>(ScenePaths.kCookEventIntroModal, width, height);
        // Title and body get no Localize call here, unlike the button: their text ids are in the
        // venue style at the end of this method.
        modal.m_TitleText = panel.Title("The Fish Van", Tone.Teal, 500);
        var paper = panel.Part("Picture", new Rect(40, 60, width - 80, 280));
        modal.m_ModalContainer = paper.With(build.Art("cooking")).Fill("van-quay");
        // The x looks off-centre but counts from the paper, which is 680 wide: 760 / 2 - 200 =
        // 180, so the picture of 320 spans 180 to 500, the middle.
        modal.m_EventImage = paper.LatePicture(new Rect(width / 2 - 200, 10, 320, 260));
        modal.m_BodyText = panel.Label("Cook yourself, for two minutes.", TextStyle.Body, new Rect(50, 348, width - 100, 80));
        var time = panel.Part("Time", new Rect(width / 2 - 160, 428, 320, 44));
        time.Fill("chip");
        time.Picture("icon-clock", 26, 22, 0.9f);
        (modal.m_TimerContainer, modal.m_TimerText) =
            (time.Object, time.Label("Ends in 2d 4h", TextStyle.Number, new Rect(46, 0, 264, 44)));
        var play = panel.GreenButton("To the van", new Rect(width / 2 - 170, height - 110, 340, 84));
        Pane.Localize(play, "cook_event:stages:go");
        play.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        // One style per venue, found by venueId. The picture is given as bundle and asset name, so
        // renaming either must be repeated here.
        modal.m_VenueModalStyles =
        [
            new()
            {
                venueId = Van,
                titleLocId = "cooking:title",
                descLocId = "cook_event:intro:text",
                eventImage = new AssetPath("bundle_cooking", "van-picture"),
            },
        ];
    }

    private void AddClaim()
    {
        const float width = 860, height = 842;
        var (modal, panel) = Make<CookingLeaderboardClaimModal>(ScenePaths.kCookingLeaderboardClaimModal, width, height);
        Pane.Localize(panel.Title("The best cooks", Tone.Honey, 500), "cook_event:claim:title");
        Pane.Localize(
            panel.Label("Your place", TextStyle.Headline.Right, new Rect(180, 56, 260, 70)), "cook_event:claim:place");
        // Left-aligned beside the right-aligned caption, which ends at 440, so the gap of 30
        // between them stays the same however many digits the rank has.
        modal.m_RankNumberLabel = panel.Label("0", TextStyle.Headline.Left with { Size = 44 }, new Rect(470, 56, 160, 70));
        // Uses the board shared with the intro window, here with its default row height. It
        // reaches down to 710, and the button starts at 842 - 110 = 732.
        modal.m_Leaderboard =
            build.Get<BoardsContent>().Parts.AddPanel(panel, new Rect(60, 140, width - 120, 570), isGlobal: true).Behaviour;
        var collect = panel.GreenButton("Collect", new Rect(width / 2 - 170, height - 110, 340, 84));
        Pane.Localize(collect, "cook_event:claim:collect");
        collect.onTapped.Calls(modal, m => m.OnCollectButtonTapped);
    }

    /// <summary>
    /// Takes the drawing from the cooking art, as the panes themselves are created with the general
    /// kit. The x and y count from the given pane.
    /// </summary>
    private void AddVan(Pane pane, string drawing, float x, float y, float scale) =>
        pane.With(build.Art("cooking")).Picture(drawing, x, y, scale);
}
