/*
 * Builds the overlay scene that lies over an event's place in town. Add makes the screen with its
 * modal, AddHead and AddButtons fill one common layer, and the finished screen goes into the
 * bundle last. The helpers leave their parts in the modal's fields and connect the buttons to its
 * methods, so the modal decides what happens at run time. Each group hangs on an edge or corner of
 * the screen and so stays there on screens of other shapes.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Overlay above an event's place in town: its name, the player's counters, and a row of buttons.</summary>
internal sealed class EventHomeScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// The row of buttons is 150 high and ends at the foot of a screen of 1000, so it starts at
    /// 850.
    /// </summary>
    private const float Pitch = 150, ButtonsTop = 1000 - 150;

    public void Add()
    {
        var path = ScenePaths.kNIPEventHomeModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var home = screen.Object.AddComponent<NIPEventHomeModal>();
        home.m_UIRaycaster = screen.Object.GetComponent<UIRaycaster>()!;
        // Holds all that is visible, so that a single fader covers head, counters and buttons.
        var all = screen.Layer("All");
        home.m_Fader = all.FadeWhenCovered();
        // The overlay begins invisible and has to be faded in.
        home.m_Fader.m_StartFadedOut = true;
        AddHead(all, home);
        AddButtons(all, home);
        home.m_NIPAssetRequirements = build.AssetSets.Find("NIPEventAssetRequirements");
        home.m_QuestUIAssetRequirements = build.AssetSets.Find(AssetRequirementNames.kQuestsUI);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddHead(Pane all, NIPEventHomeModal home)
    {
        // Hang takes the distance from the edge to the centre of the part. Half the height, 90 of
        // 180, therefore puts its top exactly on the edge, and the other groups follow the same
        // rule.
        var head = all.Part("Head", new Rect(0, 0, 1600, 180));
        head.Hang(new Vector2(0.5f, 1), new Vector2(0, 90));
        head.With(art).Picture("regatta-sign", 800, 64);
        // Centred on the sign: 586 + 428 / 2 = 800 and 24 + 80 / 2 = 64.
        home.m_EventTitle = head.Label("Harbour Regatta", TextStyle.TitleOn(Tone.Teal, 46), new Rect(586, 24, 428, 80));
        var time = head.Part("Time", new Rect(650, 116, 300, 46));
        time.Fill("chip");
        var left = time.Part("Left", new Rect(10, 0, 280, 46));
        left.Line(gap: 10);
        // The slot reserves a width of 40 in the line, so the clock and the time move together
        // when the text changes.
        left.Slot("Clock", 40, 46).Picture("icon-clock", 20, 23, 0.9f);
        home.m_TimerText = left.Write("2d 6h", TextStyle.Number);
        home.m_TimerContainer = time.Object;

        var counters = all.Part("Counters", new Rect(0, 0, 520, 96));
        counters.Hang(new Vector2(0, 1), new Vector2(260, 48));
        // The result is not needed, since the counter already has its type and id. Counters are
        // drawn at 1.16 of their width, so this one ends at 30 + 232 = 262, before the next at
        // 292.
        EventCounters.Add(
            counters, "Energy", 30, 200, "icon-event-energy", AwardableItemType.Energy, (int)EnergyType.NIPEvent);
        home.m_EventStarsDisplay = EventCounters.Add(
            counters, "Stars", 292, 150, "icon-rosette", AwardableItemType.Currency, 11, "currency:11:use");

        var close = all.Part("Close", new Rect(0, 0, 200, 96));
        close.Hang(new Vector2(1, 1), new Vector2(-100, 48));
        close.RoundButton(Tone.Teal, "icon-info", 56, 48, 28).onTapped.Calls(home, h => h.OnInfoButtonClicked);
        close.RoundButton(Tone.Coral, "icon-close", 146, 48, 33).onTapped.Calls(home, h => h.OnCloseButtonPressed);
    }

    private void AddButtons(Pane all, NIPEventHomeModal home)
    {
        var row = all.Part("Buttons", new Rect(0, ButtonsTop, 1600, 150));
        row.Hang(new Vector2(0.5f, 0), new Vector2(0, -75));
        // Wide enough for all screens.
        var quay = row.Part("Quay", new Rect(-700, -14, 3000, 164)).With(art);
        // Reaches from −700 to 2300, which is 700 beyond the row at both sides.
        quay.Fill("quay");
        // Both stand 550 from the middle at 800, and 100 outside the outer buttons, which span 350
        // to 1250.
        foreach (var x in new[] { 250, 1350 })
            row.With(art).Picture("bollard", x, 44);
        var board = AddButton(row, 0, Tone.Honey, "icon-cup", "Board", "NIPEventHome:Board");
        board.Button.onTapped.Calls(home, h => h.OnLeaderboardButtonClicked);
        // The whole place, not just the button, so that the name below it is hidden too.
        home.m_LeaderboardButtonRoot = board.Place.Object;
        var quests = AddButton(row, 1, Tone.Teal, "icon-quests", "Quests", "NIPEventHome:Quests");
        quests.Button.onTapped.Calls(home, h => h.OnQuestsButtonClicked);
        home.m_QuestMapHudButton = AddQuests(quests.Place, quests.Button);

        // Takes the space of columns 2 and 3, from 650 to 950, by the formula in AddButton. A
        // change of Pitch has to be repeated here.
        var play = row.Part("Play", new Rect(650, 10, 300, 110));
        var button = play.GreenButton("Play", new Rect(0, 0, 300, 104));
        Pane.Localize(button, "LevelIntro:Play");
        button.onTapped.Calls(home, h => h.OnPlayEventButtonClicked);
        home.m_PlayEventButtonRoot = play.Object;

        var catalog = AddButton(row, 4, Tone.Grape, "icon-catalog", "Catalogue", "NIPEventHome:Catalog");
        catalog.Button.onTapped.Calls(home, h => h.OnMapCatalogButtonClicked);
        catalog.Place.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.MapCatalog;
        home.m_MapCatalogButtonPanel = catalog.Place.Object;
        AddButton(row, 5, Tone.Coral, "icon-shop", "Shop", "NIPEventHome:Shop")
            .Button.onTapped.Calls(home, h => h.OnGlobalStoreButtonClicked);
    }

    /// <param name="column">Column of the button. The play button fills the second and third.</param>
    private static (Pane Place, ButtonAdv Button) AddButton(
        Pane row, int column, Tone tone, string icon, string name, string id)
    {
        // Six columns, 0 to 5, are centred on 800, hence the 2.5. Column 0 spans 350 to 500, and
        // column 5 spans 1100 to 1250.
        var place = row.Part(name, new Rect(800 + (column - 2.5f) * Pitch - Pitch / 2, 0, Pitch, 146));
        var button = place.RoundButton(tone, icon, Pitch / 2, 54, 44);
        place.AddName(button, name, TextStyle.On(tone, 24), new Rect(0, 102, Pitch, 36), id);
        return (place, button);
    }

    /// <summary>Counter of the event's tasks.</summary>
    private static QuestMapHudButton AddQuests(Pane place, ButtonAdv button)
    {
        var quests = place.Object.AddComponent<QuestMapHudButton>();
        quests.m_TimeRemainingTMP = place.Part("Time", new Rect(0, 0, Pitch, 30)).Pill("2h", 120, 0);
        // A square of 88 around the centre of the button, at 75 and 54, so the badge is placed
        // relative to the button's outline.
        var count = place.Part("Count", new Rect(Pitch / 2 - 44, 10, 88, 88));
        quests.m_NotificationBadgeController = count.CountBadge();
        // Keeps the button first among its siblings, so that time and badge are drawn over it.
        button.SceneObject.SiblingIndex = 0;
        return quests;
    }
}
