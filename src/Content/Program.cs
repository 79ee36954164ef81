using Marrowick.Content;
using Marrowick.Engine;
using Marrowick.Game;

// Writes all that ships with the game into the folder that is named first. The second is that of this project, the third
// keeps what its drawings gave, the fourth what its sounds gave. The build takes logged errors for its own.
var hasFailed = false;
Log.Book.Written += SessionLog.WriteToConsole;
Log.Book.Written += (level, _) => hasFailed |= level == LogLevel.Error;
try
{
    var content = new ContentWriter();
    var drawings = Path.Combine(args[1], "drawings");
    var cache = new DrawingCache(args[2]);
    var kit = Artwork.Load(Path.Combine(drawings, "ui"), cache, KitDrawings.Write());
    content.BuiltIn.Add("ui", kit.Atlas);
    content.BuiltIn.Add("TextSprites", TextIcons.Make(kit));
    var nell = Figures.AddTo(content, drawings, cache);
    var effects = new Effects(Artwork.Make(CoinDrawings.Write(), drawings, cache));
    effects.AddTo(content.Bundle("bundle_particles_effects"));
    var (stations, store) = DinerStations.Draw(Path.Combine(drawings, "venue-1"), cache, kit);
    new Celebration(kit).AddTo(content.Bundle("bundle_particles_effects"));
    var diner = Artwork.Load(Path.Combine(drawings, "diner"), cache, DinerScene.Lent.Select(name => kit[name]));
    var inGame = Artwork.Load(Path.Combine(drawings, "in-game"), cache, CoinDrawings.Write());
    content.Bundle("bundle_in_game_ui_fue").Add("in_game_ui_atlas", inGame.Atlas);
    var landing = Artwork.Load(Path.Combine(drawings, "landing"), cache, LandingScene.Lent.Select(name => kit[name]));
    content.BuiltIn.Add("landing", landing.Atlas);
    var loading = Artwork.Load(
        Path.Combine(drawings, "loading"),
        cache,
        [landing["logo"], .. LoadingScreen.Lent.Select(name => kit[name])]);
    content.BuiltIn.Add("loading", loading.Atlas);
    var town = Artwork.Load(
        Path.Combine(drawings, "town"),
        cache,
        [
            loading["vignette"], .. Town.Lent.Select(name => kit[name]),
            .. Town.LentByLanding.Select(name => landing[name]),
        ]);
    var street = Artwork.Load(Path.Combine(drawings, "chapter"), cache, ChapterMenuScene.Lent.Select(name => town[name]));
    var outro = Artwork.Load(Path.Combine(drawings, "outro"), cache);
    var icons = ItemIcons.Make(kit, cache);
    content.Bundle(ItemIcons.Bundle).Add("icons_atlas", icons.Atlas);
    cache.Tidy();
    Fonts.AddTo(content.BuiltIn);
    var popups = new PopupScenes(kit);
    popups.AddTo(content.BuiltIn);
    popups.AddWaiting(content.Bundle("bundle_base"));
    popups.AddConnectionDialog(content.BuiltIn);
    popups.AddBundleError(content.BuiltIn);
    new LandingScene(content.BuiltIn, landing, nell).Add();
    LevelMenus.AddTo(content, kit, street);
    new SettingsScenes(content, kit).Add();
    new EnergyScene(content, kit, icons).Add();
    new RewardsScene(content.Bundle(ScenePaths.kRewardsModal.bundle!), kit).Add();
    new LevelOutroScene(content, kit, outro).Add();
    new LevelPauseScenes(content, kit).Add();
    new LevelStartBanner(kit, inGame).AddTo(content.Bundle("bundle_in_game_ui_fue"));
    new ShellScenes(content.BuiltIn).Add();
    new LoadingScreen(content.BuiltIn, loading, nell).Add();
    var map = new MapScene(content, kit);
    map.Add(town, Path.Combine(drawings, "town", "ground.svg"));
    new DinerStations(content, stations, store).Add();
    new LootTemplates(content, inGame, kit).Add();
    new SupplyTemplates(content.Bundle("bundle_in_game_ui_fue"), inGame).Add();
    new GuestTemplates(content, inGame).Add();
    new TapMarks(content.Bundle("bundle_in_game_ui_fue"), inGame, kit).Add();
    new OrderBubbles(content.Bundle("bundle_in_game_ui_fue"), inGame).Add();
    new DinerScene(content, kit, diner, inGame).Add();

    var gallery = content.Bundle("bundle_gallery");
    new GalleryScene(gallery, kit).Add();
    new GalleryLoadingScene(gallery, kit).Add();
    new GalleryListsScene(gallery, kit).Add();
    new GalleryPopupsScene(gallery, kit).Add();
    new GalleryFiguresScene(gallery, kit, stations, effects).Add();
    new GalleryEffectsScene(gallery, kit, stations, effects).Add();
    new GameSounds(args[1], args[3], content).Add();
    new GameData(args[1]).AddTo(content, args[0]);
    map.Schedule(AssetSets.AddTo(content));
    content.Save(args[0]);
}
catch (Exception fault)
{
    Log.Error("The content cannot be made", fault);
}
return hasFailed ? 1 : 0;
