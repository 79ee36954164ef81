using Marrowick.Content;
using Marrowick.Engine;

// Writes all that ships with the game into the folder that is named first. The second is that of this project, the third
// keeps what its drawings gave, the fourth what its sounds gave. The build takes logged errors for its own.
var hasFailed = false;
Log.Book.Written += SessionLog.WriteToConsole;
Log.Book.Written += (level, _) => hasFailed |= level == LogLevel.Error;
try
{
    var content = new ContentWriter();
    var cache = new DrawingCache(args[2]);
    var kit = Artwork.Load(Path.Combine(args[1], "drawings", "ui"), cache, KitDrawings.Write());
    content.BuiltIn.Add("ui", kit.Atlas);
    content.BuiltIn.Add("TextSprites", TextIcons.Make(kit));
    var nell = Figures.AddTo(content, Path.Combine(args[1], "drawings"), cache);
    var effects = Artwork.Load(Path.Combine(args[1], "drawings", "effects"), cache, CoinDrawings.Write());
    content.BuiltIn.Add("effects", effects.Atlas);
    var landing = Artwork.Load(
        Path.Combine(args[1], "drawings", "landing"), cache, LandingScene.Lent.Select(name => kit[name]));
    content.BuiltIn.Add("landing", landing.Atlas);
    var loading = Artwork.Load(
        Path.Combine(args[1], "drawings", "loading"),
        cache,
        [landing["logo"], .. LoadingScreen.Lent.Select(name => kit[name])]);
    content.BuiltIn.Add("loading", loading.Atlas);
    cache.Tidy();
    Fonts.AddTo(content.BuiltIn);
    new LandingScene(content.BuiltIn, landing, nell).Add();
    new ShellScenes(content.BuiltIn, kit).Add();
    new LoadingScreen(content.BuiltIn, loading, nell).Add();
    new GalleryScene(content.BuiltIn, kit).Add();
    new GalleryListsScene(content.BuiltIn, kit).Add();
    new GalleryFiguresScene(content.BuiltIn, kit, effects).Add();
    new GalleryEffectsScene(content.BuiltIn, kit, effects).Add();
    new GameSounds(args[1], args[3], content).Add();
    new GameData(args[1]).AddTo(content, args[0]);
    content.Save(args[0]);
}
catch (Exception fault)
{
    Log.Error("The content cannot be made", fault);
}
return hasFailed ? 1 : 0;
