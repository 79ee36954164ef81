/*
 * Assembles the screen over the town: the dock, the quest button, the side columns, the totem
 * panel and the currency bar. Make creates the MapHUD component first, and the helpers then store
 * their buttons in it and send taps to its handlers. The order matters in two places: AddGlow
 * reads the quest button that AddQuests has set, and the columns need the finished dock to place
 * their extra row beside it. The caller receives both the screen's object and its MapHUD.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters and buttons over the town.</summary>
internal static class MapHudScreen
{
    /// <summary>
    /// The lower left corner of the dock, measured from that of the screen. MapHudColumns uses the
    /// same numbers to place its row above or beside the dock.
    /// </summary>
    public const float DockLeft = 176, DockBottom = 24;

    public static (SceneObject Object, MapHUD Hud) Make(ContentBuild build)
    {
        var screen = Pane.Screen("MapHUD", build.Kit);
        var hud = screen.Object.AddComponent<MapHUD>();
        hud.m_UIRaycaster = screen.Object.GetComponent<UIRaycaster>()!;
        screen.Object.AddComponent<DisableForPendingSceneChange>();
        // Into the corner, because the lighthouse stands at its usual place.
        screen.MoveSkip(right: 24 - Pane.SkipPlace.X, down: 12 - Pane.SkipPlace.Y, onlyOnTop: true);
        var dock = AddDock(screen, hud, build);
        AddQuests(screen, hud);
        AddGlow(hud, build);
        new MapHudColumns(build, screen).AddAll(dock);
        TotemPanel.AddTo(screen, build);
        var bar = new CurrencyBar(screen, CurrencyBar.All, offersRefill: true, leadsToShop: true, venues: [1, 2, 3]);
        bar.AddMailButton(build.AssetSets.Find(InboxContent.Set));
        bar.AddSettingsButton();
        bar.Hud.SceneObject.AddComponent<SignCover>();
        (hud.m_CurrencyHud, hud.m_FocusFader) = (bar.Hud, bar.Fader);
        return (screen.Object, hud);
    }

    /// <summary>Highlights the next step for an idle player: see <see cref="MapReminders"/>.</summary>
    private static void AddGlow(MapHUD hud, ContentBuild build)
    {
        var glow = build.Bundle(ScenePaths.kMap.bundle!)
            .Add("quest_button_glow", new Material("quest_button_glow", Shader.Parse("Sprites/Fill")));
        // White would look as if the button were switched off.
        glow.Set("_TintColor", Palette.Butter);
        // So would a stronger tint, which hides the outlines.
        glow.Set("_TintReach", 0.4f);
        // Hidden pictures are included, since the regular, timed and story pictures take turns.
        // They share one material, so a change to it shows on whichever is visible. Pictures
        // without the prefix keep their own material.
        foreach (var picture in hud.m_QuestButton.SceneObject.FindAllBelow<Image>(withInactive: true))
        {
            if (picture.SceneObject.Name.StartsWith("hud-", StringComparison.Ordinal))
                picture.Material = glow;
        }
    }

    /// <summary>Adds the quest button, the largest one beside Play.</summary>
    private static void AddQuests(Pane screen, MapHUD hud)
    {
        const float size = 152;
        var place = screen.Part("Quests", new Rect(0, 0, size, size));
        // The offset leads to the centre: 94 from the left and 92 up. With half the size, 76,
        // taken off, the button keeps 18 from the left edge and 16 from the lower one. It ends at
        // 170, just before the dock at 176.
        place.Hang(Vector2.Zero, new Vector2(94, -92));
        place.FadeWhenCovered(staysBelowRewards: true);
        place.HoverHint("Hint:Quests");
        place.Object.AddComponent<SignCover>();
        var face = place.Layer("Face");
        hud.m_QuestMapHudButton = place.Object.AddComponent<QuestMapHudButton>();
        hud.m_QuestMapHudButton.m_RegularImage = face.Picture("hud-quests", size / 2, size / 2).SceneObject;
        hud.m_QuestMapHudButton.m_LTQImage = face.Picture("hud-quests-timed", size / 2, size / 2).SceneObject;
        hud.m_QuestMapHudButton.m_Name = AddName(face, "Map:Quests");
        // The story layer has a picture and a name of its own, so that switching this one object
        // changes both.
        var story = place.Layer("Waiting story");
        story.Picture("hud-story", size / 2, size / 2);
        AddName(story, "Map:Story");
        hud.m_QuestMapHudButton.m_StoryImage = story.Object;
        hud.m_QuestMapHudButton.m_TimeRemainingTMP = place.Part("Time", new Rect(10, 0, size - 20, 30)).Pill("2h", 120, 0);
        var button = place.AsButton();
        button.Clicked.Calls(hud, h => h.OnQuestsButtonClicked);
        // AddGlow searches below this button, so it has to be set before that runs.
        hud.m_QuestButton = button;
        hud.m_QuestMapHudButton.m_NotificationBadgeController = place.CountBadge();

        static SceneObject AddName(Pane face, string locId)
        {
            var name = face.Label("…", TextStyle.On(Tone.Honey, 27), new Rect(8, size - 42, size - 16, 36));
            Pane.Localize(name, locId);
            return name.SceneObject;
        }
    }

    /// <summary>
    /// Adds the row of buttons beside the quests. It begins with the shop, and grows with new features. Once there are
    /// many, only the shop and the guests are always visible.
    /// </summary>
    private static Pane AddDock(Pane screen, MapHUD hud, ContentBuild build)
    {
        const float height = ShopButton.Height;
        var dock = screen.Part("Dock", new Rect(0, 0, height, height));
        dock.Hang(Vector2.Zero, new Vector2(DockLeft, -DockBottom));
        // From here on the position means the lower left corner. The dock's width follows its
        // contents, and with this pivot it grows to the right, away from the quests.
        dock.Transform.Pivot = Vector2.Zero;
        dock.FadeWhenCovered(staysBelowRewards: true).m_MakesRoomForCard = true;
        // By then players know the upgrades, which are what they need coins for.
        dock.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.VenueStoreHeartsFallback;
        var plate = dock.Fill("hud-plate").SceneObject;
        // The plate is the background of the row. Without this the layout would reserve a place
        // for it, like for a button.
        plate.AddComponent<LayoutInputs>().IsIgnored = true;
        plate.AddComponent<SignCover>();
        // The negative gap lets neighbouring slots overlap by 14: two slots of 100 would take 186
        // instead of 200.
        dock.Line(air: 8, gap: -14);
        dock.Object.AddComponent<ContentFitter>().FitsWidth = true;
        var shop = dock.Slot("Shop", ShopButton.Width, height).HoverHint("Hint:Shop");
        ShopButton.AddTo(shop, hud);
        shop.Object.AddComponent<DailyDealManager>();
        GuestsButton.AddTo(dock.Slot("Guests", ShopButton.Width, height).HoverHint("Hint:Guests"), hud);

        // HudDock must exist before the first call of AddToRest, which adds to its list. The slot
        // with the arrow is made before those of the rest and so comes ahead of them in the row.
        var row = dock.Object.AddComponent<HudDock>();
        row.m_Plate = plate;
        var more = dock.Slot("More", 76, height).HoverHint("Hint:More");
        var arrow = more.RoundButton(Tone.Cream, "icon-next", 38, ShopButton.Middle, 24);
        arrow.onTapped.Calls(row, r => r.OnArrowPressed);
        // The square of 60 starts at 8, so its middle is at 38, the same as the arrow's. The badge
        // is thereby placed relative to the arrow.
        row.m_ArrowBadge = more.Part("Count", new Rect(8, ShopButton.Middle - 30, 60, 60)).CountBadge();
        row.m_ArrowName = ShopButton.AddName(more, arrow, "More", "Map:More").SceneObject;
        (row.m_Arrow, row.m_ArrowIcon) = (more.Object, arrow.SceneObject.FindChild("Face")!.FindChild("icon-next")!);
        ClosetButton.AddTo(AddToRest("Closet"), hud);
        AddCatalog(AddToRest("Catalog"), hud);
        WheelButton.AddGames(AddToRest("Games"), hud, build);
        WheelButton.AddTo(AddToRest("Wheels"), hud, build);
        ShopButton.AddSpecialTo(AddToRest("Special bundle"), hud);
        return dock;

        // Makes a slot and also enters its LayoutInputs in m_Rest, which is how HudDock knows the
        // buttons it may fold away. Shop and Guests are made with Slot directly and stay out of
        // that list. The name also selects the hint: "Closet" gives "Hint:Closet".
        Pane AddToRest(string name)
        {
            var slot = dock.Slot(name, ShopButton.Width, height).HoverHint($"Hint:{name}");
            row.m_Rest.Add(slot.Object.GetComponent<LayoutInputs>()!);
            return slot;
        }
    }

    private static void AddCatalog(Pane slot, MapHUD hud)
    {
        // The panel is the whole slot, so hiding it takes the name and the marker along with the
        // button.
        hud.m_MapCatalogButtonPanel = slot.Object;
        slot.Object.AddComponent<MakeAvailableForFeature>().featureUnlockType = FeatureUnlockType.MapCatalog;
        var button = ShopButton.AddButton(slot, "icon-catalog", "Catalog", "Map:Catalog");
        button.onTapped.Calls(hud, h => h.OnMapCatalogButtonClicked);
        // Marks items that can be bought no longer tomorrow.
        slot.Object.AddComponent<MapCatalogNotificationIconUpdater>().m_Image =
            slot.LatePicture(new Rect(slot.Size.X / 2 + 14, 0, 44, 44));
    }
}
