/*
 * Builds the progress window and wires its pages, tabs and lists to ProgressModal. Add creates the
 * layers from back to front, has one method fill each page, and then makes the tabs, each of which
 * holds its page. The quest, event and game pages get their list from AddList and give their own
 * component the slot templates, while news and bonus venues use scrollers of their own. FitPanel
 * ties the panel's height to the list on the event and game pages. Sizes are in the pane's units
 * and are multiplied by Pane.Unit where a component takes them raw.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Progress window: its tabs, the quest log and the list of events.</summary>
internal sealed class ProgressScene(ContentBuild build, Artwork art)
{
    /// <summary>
    /// The panel's place within the 1600 by 1000 middle. ListTop is the margin above and below a
    /// list, which leaves 760 - 52 = 708 for it.
    /// </summary>
    private const float Left = 91, Top = 196, Width = 1420, Height = 760, ListTop = 26;

    private readonly QuestSlots m_Slots = new(build, art);

    public void Add()
    {
        var path = ScenePaths.kProgressModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var window = screen.Object.AddComponent<ProgressModal>();
        var all = screen.Layer("All");
        window.m_All = all.Dim(0.6f);
        var middle = all.Middle("Middle", 1600, 1000);
        window.m_Panel = middle.Transform;
        middle.FadeWhenCovered();
        // The order of these three layers is the drawing order: the panel covers the closed tabs'
        // edge, and the open tab lies over the panel.
        var tabs = middle.Layer("Tabs");
        var panel = middle.Panel(new Rect(Left, Top, Width, Height));
        var front = middle.Layer("Open tab");

        // The pages come before the tabs because each tab is given its page. Events and games take
        // the whole panel, since they also fit its height to their list.
        var quests = AddLog(panel.Layer("Quests"), window);
        var events = AddEvents(panel, window);
        var games = AddGames(panel, window);
        var news = AddNews(panel.Layer("News"), window);
        var bonus = AddBonus(panel.Layer("Bonus"), window);
        window.m_Tabs =
        [
            AddTab(window, tabs, front, 0, ProgressModal.Tab.Quests, quests, "tab-quests", "Quests"),
            AddTab(window, tabs, front, 1, ProgressModal.Tab.Events, events, "tab-events", "Events"),
            AddTab(window, tabs, front, 2, ProgressModal.Tab.MiniGames, games, "tab-games", "Games"),
            AddTab(window, tabs, front, 3, ProgressModal.Tab.ContentTeasers, news, "tab-news", "News"),
            AddTab(window, tabs, front, 4, ProgressModal.Tab.BonusVenues, bonus, "tab-bonus", "Bonus"),
        ];
        panel.CloseButton().onTapped.Calls(window, w => w.OnCloseButtonPressed);

        // Stays outside All and comes after it, so the effects are drawn over the currency bar
        // that is moved into All below.
        window.m_BalanceChangeEffectsCanvas = screen.Layer("Effects").Object;
        window.m_BalanceChangeEffectPrefab = QuestWindows.MakeBalanceChange(build, screen);
        var bar = new CurrencyBar(screen, CurrencyBar.All);
        // As a child of All the bar appears and disappears with the window's content. Its local
        // placement is kept, not its place in the world.
        bar.Hud.SceneObject.SetParent(all.Object, keepWorld: false);
        window.m_CurrencyHudCanvas = bar.Hud.SceneObject;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    /// <param name="front">Layer in front of the panel for the open tab; other tabs are behind it.</param>
    private ProgressModalTab AddTab(
        ProgressModal window, Pane behind, Pane front, int number, ProgressModal.Tab tab, SceneObject page, string icon,
        string text)
    {
        const float width = 250, height = 84;
        // Gives the middle of the tab: 259 for the first, 521 for the second, 1307 for the fifth.
        // A step of 262 leaves a gap of 12 between tabs 250 wide.
        var x = Left + 168 + number * 262;
        var place = behind.Part(text, new Rect(x - width / 2, Top - height, width, height));
        var made = place.Object.AddComponent<ProgressModalTab>();
        (made.m_Window, made.m_Tab, made.m_Page) = (window, tab, page);
        var closed = place.Layer("Closed");
        closed.With(art).Picture("tab-closed", width / 2, height - 38);
        var name = closed.TextWithIcon(
            text, TextStyle.Headline.In(Palette.Plum), new Rect(14, 18, width - 28, 60), art, icon, 0.56f);
        // The key is built from the English text, so a tab that is renamed here needs a new key
        // too. Both looks use the same one.
        Pane.Localize(name, $"ProgressModal:Tab:{text}");
        place.AsButton().Clicked.Calls(made, t => t.OnPressed);

        // Lies in the front layer and not under the tab's own object, so the tab needs a reference
        // to switch it. It reaches from 106 above the panel's edge to 6 below it, which joins the
        // two.
        var open = front.Part(text, new Rect(x - 130, Top - 106, 260, 112));
        open.With(art).Picture("tab-open", 130, 62);
        var own = open.TextWithIcon(
            text, TextStyle.Headline with { Size = 34 }, new Rect(14, 30, 232, 60), art, icon, 0.72f);
        Pane.Localize(own, $"ProgressModal:Tab:{text}");
        (made.m_ClosedLook, made.m_OpenLook) = (closed.Object, open.Object);
        // The value is thrown away; each arm is there for the badge it adds. The cast gives the
        // arms a common type, and the news tab gets no badge.
        _ = tab switch
        {
            ProgressModal.Tab.Quests => place.CountBadge<QuestTabNotificationBadge>(),
            ProgressModal.Tab.Events => place.CountBadge<EventTabNotificationBadge>(),
            ProgressModal.Tab.MiniGames => place.CountBadge<MinigamesTabNotificationBadge>(),
            ProgressModal.Tab.BonusVenues => MarkForSale(place),
            _ => (NotificationBadgeController?)null,
        };
        return made;

        // A red number would promise a gift.
        BonusVenuesTabNotificationBadge MarkForSale(Pane pane)
        {
            var mark = pane.Object.AddComponent<BonusVenuesTabNotificationBadge>();
            mark.m_BadgeRoot = pane.Picture("icon-coin", width - 24, 10, 0.7f).SceneObject;
            return mark;
        }
    }

    private SceneObject AddLog(Pane page, ProgressModal window)
    {
        var log = page.Object.AddComponent<QuestsUI>();
        (window.m_QuestsUI, log.m_ProgressModal) = (log, window);
        // Starts to the right of the chapter, which ends at 446. The pitch makes the view stop at
        // whole slots.
        log.m_SlotManager = AddList(page, new Rect(485, ListTop, QuestSlots.Width, Height - 2 * ListTop), QuestSlots.Pitch);
        // Hides the lower edge of a quest that has just been scrolled out.
        page.With(art).Picture("list-top", 485, ListTop);
        // In front of the list, over which the explanations of the gifts extend.
        AddChapter(page, log);
        (log.m_QuestSlotPrefab, log.m_NoQuestsSlotPrefab) = (m_Slots.MakeQuest(), m_Slots.MakeNothing());
        log.m_DailyGoalsSlotPrefab = build.Get<GoalsContent>().Slot;
        return page.Object;
    }

    private SceneObject AddEvents(Pane panel, ProgressModal window)
    {
        var page = panel.Layer("Events");
        var events = page.Object.AddComponent<EventsUI>();
        events.m_ProgressModal = window;
        // Larger, since they share the page only with the chapter.
        const float scale = 1.4f;
        var list = page.Point("List", (Width - QuestSlots.Width * scale) / 2, ListTop, scale);
        // The height is divided by the scale because the list is enlarged afterwards: 708 / 1.4 is
        // about 506, which fills 708 again. There is no pitch, so slots may differ in height.
        events.m_SlotManager = AddList(list, new Rect(0, 0, QuestSlots.Width, (Height - 2 * ListTop) / scale));
        // The fitter needs the scale to compare the enlarged list with the panel.
        FitPanel(panel, page, events.m_SlotManager, scale);
        events.m_LTQuestSlotPrefab = m_Slots.MakeChain();
        events.m_VIPEventSlotPrefab = build.Get<VipContent>().Slot;
        var screens = build.Get<EventScreensContent>();
        (events.m_NIPEventSlotPrefab, events.m_VVEEventSlotPrefab) = (screens.Slot, screens.VenueEventSlot);
        (events.m_CookingSlotPrefab, events.m_EpisodeSlotPrefab) = (screens.CookingSlot, screens.EpisodeSlot);
        events.m_EventsComingSoonSlotPrefab = screens.ComingSoon;
        events.m_InviteFriendsSlotPrefab = build.Get<FriendsContent>().Slot;
        events.m_FacebookConnectReminderPrefab = build.Get<OutsideContent>().Slot;
        page.BubblePool(build.Get<KitContent>().Bubble);
        return page.Object;
    }

    private SceneObject AddGames(Pane panel, ProgressModal window)
    {
        var page = panel.Layer("Games");
        var (games, cards) = (page.Object.AddComponent<MiniGameUI>(), build.Get<MiniGamesContent>().Cards);
        games.m_ProgressModal = window;
        // Centred by the width of a card. The cards share one height, so their pitch is passed on.
        games.m_SlotManager = AddList(
            page, new Rect((Width - MiniGameCards.Width) / 2, ListTop, MiniGameCards.Width, Height - 2 * ListTop),
            MiniGameCards.Pitch);
        FitPanel(panel, page, games.m_SlotManager);
        (games.m_MiniGameSlotPrefab, games.m_ComingSoonSlotPrefab) = (cards.MakeGame(), cards.MakeComingSoon());
        // On the lower edge, which moves with the length of the list.
        var place = page.Part("Scoreboard", new Rect(0, 0, 300, 56));
        place.Hang(new Vector2(1, 0), new Vector2(-210, 1));
        var board = place.IconButton("Scoreboard", "icon-cup", tone: Tone.Honey);
        Pane.Localize(board, "Map:HudGamesButton");
        board.onTapped.Calls(games, g => g.OnBoardButtonClicked);
        games.m_BoardButton = place.Object;
        page.BubblePool(build.Get<KitContent>().Bubble);
        return page.Object;
    }

    private SceneObject AddNews(Pane page, ProgressModal window)
    {
        // Larger, since there are only a few.
        const float scale = 1.36f;
        var list = page.Point("List", (Width - NewsCard.Width * scale) / 2, ListTop, scale);
        // Not made by AddList, since the teaser scroller fills the content itself and needs no
        // slot manager. The height is divided by the scale as on the event page.
        var (content, view) = list.MakeView<ScrollView>(
            "News", new Rect(0, 0, NewsCard.Width, (Height - 2 * ListTop) / scale), isRow: false);
        window.m_ContentTeaserScroller = view.SceneObject.AddComponent<ContentTeaserAnnouncementsScroller>();
        window.m_ContentTeaserScroller.m_ScrollViewContent = content.Object;
        window.m_ContentTeaserScroller.m_SlotPrefab = build.Get<AnnouncementsContent>().Card;
        return page.Object;
    }

    private SceneObject AddBonus(Pane page, ProgressModal window)
    {
        // Keeps 40 free above and below, so 680 of the panel's 760 are left for the list.
        var list = page.ScrollList(
            new Rect((Width - EventCards.Width) / 2, 40, EventCards.Width, Height - 80), 0);
        window.m_BonusVenuesScroller = list.Behaviour.SceneObject.AddComponent<BonusVenuesScroller>();
        window.m_BonusVenuesScroller.m_ScrollViewContent = list.Object;
        window.m_BonusVenuesScroller.m_SlotPrefab = build.Get<EventScreensContent>().BonusVenue;
        return page.Object;
    }

    /// <summary>A short list leaves no empty paper.</summary>
    private static void FitPanel(Pane panel, Pane page, ProgressModalSlotManager list, float scale = 1)
    {
        // Sits on the page, so it works only while that page is open, though both fitters hold the
        // same panel. The margin is 2 * 26 = 52, and the panel never needs more than its full 760.
        var fitter = page.Object.AddComponent<PanelFitter>();
        (fitter.m_Panel, fitter.m_List, fitter.m_ListScale) = (panel.Transform, list.m_SlotContentRect, scale);
        (fitter.m_Margin, fitter.m_MaxHeight) = (2 * ListTop * Pane.Unit, Height * Pane.Unit);
    }

    /// <param name="pitch">Distance between slots of one height, of which the view shows whole ones. 0 for others.</param>
    private static ProgressModalSlotManager AddList(Pane page, Rect place, float pitch = 0)
    {
        // The view clips and scrolls, and the content inside it is what the slot manager fills
        // with slots.
        var (content, view) = page.MakeView<ScrollView>("Slots", place, isRow: false);
        var list = view.SceneObject.AddComponent<ProgressModalSlotManager>();
        (list.m_SlotContentRect, list.m_SlotSlideSpeed) = (content.Transform, 2600);
        (list.m_View, list.m_HasWholeSlots) = (view, pitch > 0);
        // One notch of the wheel moves by exactly one slot, so the view stays on whole ones.
        // Without a pitch the view keeps its own step.
        if (pitch > 0)
            view.WheelStep = pitch * Pane.Unit;
        // Tells the slot manager about each movement of the view.
        view.Moved.Calls(list, l => l.OnScrolled);
        page.MoreBelow(view, place, hasArrowUp: pitch > 0);
        return list;
    }

    /// <summary>Adds the chapter's picture, name and progress.</summary>
    private void AddChapter(Pane page, QuestsUI log)
    {
        const float x = 40, width = 406;
        // The bar and the image sit on the page itself, while the parts they control lie in the
        // head and tray below.
        var bar = log.m_ProgressBar = page.Object.AddComponent<QuestProgresBar>();
        var image = log.m_ChapterImage = page.Object.AddComponent<QuestChapterImage>();
        var head = page.Layer("Chapter");
        bar.m_Head = head.Transform;
        (image.m_QuestProgressBar, image.m_ChapterImage) = (bar, head.LatePicture(new Rect(x, 32, width, width)));
        // Added after the picture, to lie over its lower edge: the picture ends at 32 + 406 = 438,
        // and the ribbon is centred at 446.
        head.With(art).Picture("chapter-ribbon", x + width / 2, 446);
        bar.m_BarTitle = head.Label("Open for Coffee", TextStyle.TitleOn(Tone.Coral, 34), new Rect(x + 40, 408, width - 80, 66));

        var tray = page.Tray(new Rect(x, 524, width, 196));
        bar.m_Background = tray.Object;
        // The ending and the gifts fill the same tray. The ending starts inactive, and the bar
        // holds both so that it can swap them.
        AddEnding(tray, bar);
        var gifts = tray.Layer("Gifts of the chapter");
        bar.m_Gifts = gifts.Object;
        Pane.Localize(
            gifts.Label("Chapter gifts", TextStyle.Caption, new Rect(24, 16, width - 48, 36)), "ProgressModal:ChapterGifts");
        bar.m_GiftsHint =
            gifts.Label("The story’s buildings fill this.", TextStyle.Small, new Rect(24, 156, width - 48, 34));
        // Ends at 24 + 332 = 356, so a gift of 84 centred on that end reaches 398 and stays inside
        // the tray of 406. Upright it takes 63 to 147, between the title and the hint.
        var rail = new Rect(24, 88, width - 74, 34);
        bar.m_BarSlider = gifts.ProgressBar(Tone.Honey, rail, 0.4f);
        // Has the same rectangle as the bar, so a position along it means the same share of
        // progress.
        var icons = gifts.Part("Gifts", rail);
        (bar.m_RewardIconsParent, bar.m_RewardIconPrefab) = (icons.Transform, MakeGift(icons));
        page.BubblePool(build.Get<KitContent>().Bubble);
    }

    /// <summary>Adds what takes the place of the gifts after the story.</summary>
    private static void AddEnding(Pane tray, QuestProgresBar bar)
    {
        var (ending, width) = (tray.Layer("Ending"), tray.Size.X);
        Pane.Localize(
            ending.Label("The story is complete!", TextStyle.Caption, new Rect(20, 10, width - 40, 36)),
            "ProgressModal:ChapterGifts:StoryDone");
        // Without a text key here, unlike the title above; the bar holds the label and can write
        // to it.
        bar.m_NextLevel = ending.Label("Stars for decorating:", TextStyle.Body, new Rect(20, 46, width - 40, 68));
        bar.m_GoOnButton = ending.TealButton("Go on", new Rect(40, 120, width - 80, 60));
        bar.m_GoOnButton.onTapped.Calls(bar, b => b.OnGoOnTapped);
        (bar.m_Ending, ending.Object.IsActive) = (ending.Object, false);
    }

    /// <summary>Template of a gift, centred on the progress bar.</summary>
    private SceneObject MakeGift(Pane rail)
    {
        const float size = 84;
        // The anchor is set to the middle of the rail's left end, so a gift's horizontal position
        // counts from the start of the bar.
        var gift = rail.Part("Gift", new Rect(0, 0, size, size));
        (gift.Transform.AnchorMin, gift.Transform.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        gift.With(art).Picture("gift-tile", size / 2, size / 2);
        var icon = gift.Object.AddComponent<QuestProgressBarRewardIcon>();
        icon.m_Icon = gift.LatePicture(new Rect(12, 8, size - 24, size - 24));
        icon.m_RewardCollectedIcon = gift.With(art).Picture("gift-tick", size - 8, 6).SceneObject;
        gift.AsButton().Clicked.Calls(icon, i => i.OnTapped);
        // Only a template for copies, which have to be switched on after they are made.
        gift.Object.IsActive = false;
        return gift.Object;
    }
}
