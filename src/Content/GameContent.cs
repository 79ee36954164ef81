/*
 * Fills the bundles and the built-in content with what the game shows, from finished art and data.
 * Add is the way in and runs once through the steps: figures, shared atlases and effects, shell,
 * windows, town, venues, gallery. Each step makes builders that write their scenes or templates
 * into a draft taken from the one ContentWriter. The order matters, since later steps use what
 * earlier ones have put there.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// All scenes and templates of the game. What others take out of a bundle has to be added before them.
/// </summary>
internal sealed class GameContent(ContentWriter content, GameArt art, GameData data)
{
    private readonly Artwork m_Kit = art.Kit;
    /// <summary>
    /// One instance for both uses: AddShared writes it into its bundle, and AddGallery hands it to
    /// two of its scenes.
    /// </summary>
    private readonly Effects m_Effects = new(art.Coins);

    /// <summary>
    /// AssetSets lists this bundle by name for venue 1, so a new name has to be entered there too,
    /// or an error is logged.
    /// </summary>
    private BundleDraft InGame => content.Bundle("bundle_in_game_ui_fue");

    /// <returns>The town, which has yet to learn what bundles there are.</returns>
    public MapScene Add()
    {
        // Comes first because the landing and loading scenes in AddShell need the skeleton it
        // returns.
        var nell = Figures.AddTo(content, art.Nell, art.Guests);
        AddShared();
        AddShell(nell);
        AddWindows();
        var map = new MapScene(content, m_Kit);
        map.Add(art.Map, art.Ground);
        AddVenues();
        AddGallery();
        return map;
    }

    private void AddShared()
    {
        content.BuiltIn.Add("ui", m_Kit.Atlas);
        content.BuiltIn.Add("TextSprites", TextIcons.Make(m_Kit));
        Fonts.AddTo(content.BuiltIn);
        var effects = content.Bundle("bundle_particles_effects");
        m_Effects.AddTo(effects);
        new Celebration(m_Kit).AddTo(effects);
        InGame.Add("in_game_ui_atlas", art.InGame.Atlas);
        content.Bundle(ItemIcons.Bundle).Add("icons_atlas", art.Icons.Atlas);
    }

    /// <summary>What is seen before any bundle is open, and between two places.</summary>
    private void AddShell(SkeletonData nell)
    {
        var popups = new PopupScenes(m_Kit);
        popups.AddTo(content.BuiltIn);
        popups.AddWaiting(content.Bundle("bundle_base"));
        // Unlike the waiting popup, this and the bundle error are built in, so they can be shown
        // while no other bundle is open.
        popups.AddConnectionDialog(content.BuiltIn);
        popups.AddBundleError(content.BuiltIn);
        content.BuiltIn.Add("landing", art.Landing.Atlas);
        new LandingScene(content.BuiltIn, art.Landing, nell).Add();
        new ShellScenes(content.BuiltIn).Add();
        content.BuiltIn.Add("loading", art.Loading.Atlas);
        new LoadingScreen(content.BuiltIn, art.Loading, nell).Add();
    }

    private void AddWindows()
    {
        LevelMenus.AddTo(content, m_Kit, art.Street, data.ChapterLengths);
        new SettingsScenes(content, m_Kit).Add();
        new EnergyScene(content, m_Kit, art.Icons).Add();
        // The bundle's name comes from the scene's path, which therefore must have one; the
        // exclamation mark checks nothing at run time.
        new RewardsScene(content.Bundle(ScenePaths.kRewardsModal.bundle!), m_Kit).Add();
        new LevelOutroScene(content, m_Kit, art.Outro).Add();
        new LevelPauseScenes(content, m_Kit).Add();
    }

    private void AddVenues()
    {
        new LevelStartBanner(m_Kit, art.InGame).AddTo(InGame);
        new LootTemplates(content, art.InGame, m_Kit).Add();
        new SupplyTemplates(InGame, art.InGame).Add();
        new GuestTemplates(content, art.InGame).Add();
        new TapMarks(InGame, art.InGame, m_Kit).Add();
        new OrderBubbles(InGame, art.InGame).Add();
        foreach (var venue in VenueContent.All)
        {
            // Furnish fills the floor that the builder holds, so Finish has to come after it, once
            // for each venue.
            var floor = new VenueBuilder(venue, content, art.Venues[venue.Id], m_Kit, art.InGame);
            venue.Furnish(floor);
            floor.Finish();
        }
    }

    private void AddGallery()
    {
        var gallery = content.Bundle("bundle_gallery");
        new GalleryScene(gallery, m_Kit).Add();
        new GalleryLoadingScene(gallery, m_Kit).Add();
        new GalleryListsScene(gallery, m_Kit).Add();
        new GalleryPopupsScene(gallery, m_Kit).Add();
        new GalleryFiguresScene(gallery, m_Kit, art.Venues[1].Things, m_Effects).Add();
        new GalleryEffectsScene(gallery, m_Kit, art.Venues[1].Things, m_Effects).Add();
    }
}
