/*
 * Builds the town scene and puts it in its bundle under the name in ScenePaths.kMap. Add does this
 * in one pass: it makes the camera and its limits, fills the managers object, builds people, town
 * and HUD, joins them up and hands the finished objects to AddScene. Nearly everything that runs
 * the map hangs on the shared managers object, which several methods extend. Schedule adds the
 * lists of downloadable content to that same object. It must run after Add, because it looks up a
 * queue component that only Add's helper attaches.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Town scene, the player's home between shifts.</summary>
internal sealed class MapScene(ContentBuild build)
{
    /// <summary>
    /// Four minutes, handed to the music component in MakeZone.
    /// </summary>
    private const int SecondsUntilMellow = 240;

    /// <summary>
    /// One object for the whole scene, filled step by step by AddManagers, AddSurf, MakeZone, Add
    /// and Schedule. Each call attaches components again, so a second Add on the same instance
    /// would double them.
    /// </summary>
    private readonly SceneObject m_Managers = SceneObject.Draft("Managers");

    /// <summary>
    /// The order matters. The limits object exists before the camera that fills it, AddManagers
    /// runs before the streaming manager is looked up, and the HUD is made before the signs that
    /// need it. MakeZone runs while the arguments of AddScene are evaluated and still adds the
    /// music to the managers; that works because the same object is passed, not a finished result.
    /// </summary>
    public void Add()
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kMap.bundle!), build.Art("town"));
        var limits = SceneObject.Draft("Limits");
        var camera = MakeCamera(limits);
        AddManagers();
        var people = new Townsfolk(build, bundle);
        var town = new Town(build, bundle, art, people);
        var (screen, hud) = MapHudScreen.Make(build);
        town.AddSigns(hud);
        town.AddHallSign();
        // The manager comes from AddManagers. It gets its chunks only here, because the town has
        // to be built, signs included, before it can be cut.
        m_Managers.GetComponent<MapStreamingManager>()!.mapChunks = town.Cut();
        town.Root.AddComponent<RegisterInteractibleElements>();
        Town.SwapForWinter(m_Managers.AddComponent<MapAssetSwaps>());
        bundle.AddScene(
            ScenePaths.kMap.name!, camera, limits, m_Managers, MakeZone(), town.Root, people.Root, MakeVignette(art), screen,
            MapPlayButton.Make(build), MakeCutsceneControls(build));
    }

    /// <summary>In the same corner as in a conversation.</summary>
    private static SceneObject MakeCutsceneControls(ContentBuild build)
    {
        // The component sits on the screen and not on the layer "Controls". The layer can
        // therefore be switched off while the component that shows it stays active.
        var screen = Pane.Screen("CutsceneControls", build.Kit);
        // In front of the black bars.
        screen.Object.GetComponent<Canvas>()!.SortingOrder = 100;
        var controls = screen.Object.AddComponent<CutsceneControls>();
        var all = screen.Layer("Controls");
        controls.m_Controls = all.Object;
        // The back key and the skip button share one handler, while a tap anywhere else has its
        // own.
        all.BackKey().Calls(controls, c => c.OnSkipPressed);
        all.Layer("Anywhere").AsButton().onTapped.Calls(controls, c => c.OnAnywherePressed);
        var skip = TalkWords.AddSkip(all);
        skip.onTapped.Calls(controls, c => c.OnSkipPressed);
        controls.m_SkipButton = skip.SceneObject;
        // Hidden at the start, and only after the handlers and the skip button are in place.
        // CutsceneControls holds the layer in m_Controls.
        all.Object.IsActive = false;
        return screen.Object;
    }

    /// <summary>Loads the bundles that the player may need next in the background.</summary>
    public void Schedule(AssetSets sets)
    {
        // The scheduler gets the sets that may come next and the rebuilder the sets already
        // unlocked. Don't swap them: both come from the same AssetSets.
        m_Managers.AddComponent<BundleScheduler>().m_ScheduledSets = sets.Next;
        m_Managers.AddComponent<OnPlayerUpdatedRequiredBundleRebuilder>().m_RootSet = sets.Unlocked;
        // Added by AddManagers, so this lookup relies on Add having run. Each field below takes
        // one set, found by its name; the names must match those under which AssetSets knows them.
        var queue = m_Managers.GetComponent<MapContentQueue>()!;
        queue.m_GlobalStoreAssetRequirements = sets.Find("GlobalStoreAssetRequirements");
        queue.m_CookingAssetRequirements = sets.Find(AssetRequirementNames.kCookingEventDLC);
        queue.m_CookingVenueStoreAssetRequirements = sets.Find("CookingVenueStoreAssetRequirements");
        queue.m_DailyDripAssetRequirements = sets.Find(AssetRequirementNames.kDailyDrip);
        queue.m_LTQuestAssetRequirements = sets.Find(AssetRequirementNames.kQuestsUI);
        queue.m_NIPEventAssetRequirements = sets.Find("NIPEventAssetRequirements");
        queue.m_VVEEventAssetRequirements = sets.Find("VVEEventAssetRequirements");
        queue.m_SurveyModalAssetRequirements = sets.Find("SurveyAssetRequirements");
        queue.m_AnnouncementModalAssetRequirements = sets.Find("AnnouncementAssetRequirements");
        queue.m_VIPEventAssetRequirements = sets.Find("VIPEventAssetRequirements");
        queue.m_WeeklyDeliveryAssetRequirements = sets.Find("WeeklyDeliveryAssetRequirements");
        queue.m_IAPModalAssetRequirements = sets.Find("IAPModalAssetRequirements");
    }

    private void AddManagers()
    {
        // The index is stored as an asset of the map's own bundle, and the manager refers to that
        // asset.
        m_Managers.AddComponent<MapStreamingManager>().mapItemVisibilityIndex =
            build.Bundle(ScenePaths.kMap.bundle!).Add("map_item_visibility", MakeVisibility());
        m_Managers.AddComponent<MapContentQueue>();
        m_Managers.AddComponent<MapCurtain>();
        m_Managers.AddComponent<QuestAssetBundlePreloader>();
        m_Managers.AddComponent<MapGroupManager>();
        m_Managers.AddComponent<MarrowickEntitasController>().m_TutorialActivated = true;
        m_Managers.AddComponent<MapZoneManager>();
        // Comes last but depends on none of the components above; it only needs the managers
        // object as a parent.
        AddSurf();
    }

    /// <summary>Looks that cannot be bought yet, and why.</summary>
    private static MapItemVisibilityIndex MakeVisibility()
    {
        // Groups are places and items are their looks. The admiral is tied to a range of quests
        // that ends at q706, while the prizes depend on ownership. Item names need to be unique
        // only within a group: "gold" occurs for the cup and for the palm.
        return new()
        {
            groups =
            [
                Group(
                    "statue",
                    Item("admiral", new() { questRangeEnd = "q706", disabledPopupMsg = "MapItem:Disabled:Admiral" }),
                    Prize("golden_fish", "Fish")),
                Group("regatta_cup", Prize("gold", "Cup")),
                Group("potted_palm", Prize("green", "Palm"), Prize("gold", "GoldenPalm")),
                Group("lantern_arch", Prize("lit", "Arch")),
                Group("wind_chime", Prize("hung", "Chime")),
            ],
        };

        static MapItemVisibilityIndex.PerGroup Group(string name, params MapItemVisibilityIndex.PerItem[] items) =>
            new() { name = name, items = items };

        // An item gets exactly one setting, which carries the item's own name. Prize("gold",
        // "Cup") thus becomes item "gold" with a setting "gold", status NotOwned and the message
        // key "MapItem:Disabled:Cup".
        static MapItemVisibilityIndex.PerItem Item(string name, MapItemVisibilitySettings setting) =>
            new() { name = name, settings = [new() { name = name, setting = setting }] };

        // Tells where the look is won.
        static MapItemVisibilityIndex.PerItem Prize(string name, string text) => Item(name, new()
        {
            ownershipStatus = MapItemVisibilitySettings.OwnershipStatus.NotOwned,
            disabledPopupMsg = $"MapItem:Disabled:{text}",
        });
    }

    /// <summary>The island is one zone with its own music.</summary>
    private SceneObject MakeZone()
    {
        var made = SceneObject.Draft("Zone");
        // Centre and size come from Town.Area, as they do for the camera's limits in AddLimits, so
        // the zone and the area for panning change together.
        made.Transform.LocalPosition = Town.Area.Centre;
        made.AddComponent<BoxCollider>().Size = Town.Area.Size.AsVector2();
        var zone = made.AddComponent<MapZone>();
        (zone.zoneName, zone.id, zone.zoneType) = ("harbour", 1, MapZoneType.Neighborhood);
        // Goes on the managers, not on the zone, so this method changes more than the object it
        // returns. The zone has to exist first because the map of music refers to it.
        var music = m_Managers.AddComponent<MapZoneMusicTransition>();
        music.m_TimeTillMellowModeInSeconds = SecondsUntilMellow;
        music.m_ZoneToMusicMap = [new() { mapZone = zone, musicState = MusicManager.MusicState.Map }];
        // The seasonal music plays first, and again after some shifts.
        music.m_MusicOverrides =
            [new() { episodeTags = [EpisodeContent.LanternNightTag], musicState = MusicManager.MusicState.MapTag1 }];
        // Must name the state that the zone is mapped to above, or the seasonal music has nothing
        // to replace. Below, the cooldown comes to 900 against a duration of 90 seconds.
        music.m_MusicStatesToOverride = [MusicManager.MusicState.Map];
        (music.m_OverrideCooldown, music.m_OverrideDurationInSeconds) = (15 * 60, 90);
        return made;
    }

    private void AddSurf()
    {
        // A child of the managers, so it reaches the scene with them and isn't passed to AddScene.
        var surf = SceneObject.Draft("Surf", m_Managers);
        surf.AddComponent<AudioPlayer>().AudioEventName = "event:/sfx/map/ambience/surf";
        var ambience = surf.AddComponent<MapAmbience>();
        (ambience.m_ShortestPause, ambience.m_LongestPause) = (3.5f, 6);
    }

    private static SceneObject MakeVignette(Artwork art)
    {
        var screen = Pane.Screen("Vignette", art);
        screen.Fill("vignette");
        return screen.Object;
    }

    private static SceneObject MakeCamera(SceneObject area)
    {
        var made = SceneObject.Draft("MainCamera");
        made.Tag = "MainCamera";
        // The town supplies x and y only; the depth is fixed at -10.
        made.Transform.LocalPosition = new Vector3(Town.FirstPlace, -10);
        // The half height is half of what is visible from top to bottom, so a larger
        // Town.FirstZoom shows more of the town. Sorting follows Y instead of depth.
        var camera = made.AddComponent<Camera>();
        (camera.HalfHeight, camera.Background, camera.SortingAxis) = (Town.FirstZoom, Town.OpenSea, Vector3.UnitY);
        var input = made.AddComponent<MapInput>();
        // Fills the object that Add passed in. The camera component must exist by now, since the
        // bounds keep a reference to it.
        input.defaultPanZoomLimit = AddLimits(area, camera);
        input.SceneNamesThatDontDisableMapInput =
            [ScenePaths.kTownHall.name!, ScenePaths.kNIPEventHomeModal.name!];
        // A child of the camera, so the point from which sounds are heard moves with the view.
        input.audioListener = SceneObject.Draft("Listener", made);
        input.audioListener.AddComponent<SoundListener>();
        made.AddComponent<CameraPositionRestorer>();
        return made;
    }

    private static MapPanZoomLimits AddLimits(SceneObject area, Camera camera)
    {
        area.Transform.LocalPosition = Town.Area.Centre;
        var box = area.AddComponent<BoxCollider>();
        var bounds = area.AddComponent<MapViewBounds>();
        (bounds.m_Camera, bounds.m_Box) = (camera, box);
        // One value goes to both: the box starts out as large as the town, and m_TownSize holds
        // that full size separately from the box.
        bounds.m_TownSize = box.Size = Town.Area.Size.AsVector2();
        var limits = area.AddComponent<MapPanZoomLimits>();
        limits.expandBoundsForZoomLevel = false;
        return limits;
    }
}
