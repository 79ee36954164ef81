using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>All atlases of the game, and which of them borrow drawings from which.</summary>
internal sealed class GameArt
{
    private readonly Task<Mesh> m_Ground;
    private readonly Task<Picture> m_Icon;

    public GameArt(string folder, DrawingCache cache)
    {
        m_Ground = Task.Run(() => ShapeMesher.Read(Path.Combine(In("town"), "ground.svg")));
        m_Icon = Task.Run(() => cache.GetPictures([.. Artwork.Read(In("program"), [])])[0].Picture);
        Kit = Artwork.Load(In("ui"), cache, KitDrawings.Write());
        Icons = ItemIcons.Make(Kit, cache);
        Coins = Artwork.Make(CoinDrawings.Write(), folder, cache);
        Nell = Figures.DrawNell(In("characters-nell"), cache);
        Guests = Figures.DrawGuests(In("characters"), cache);

        Landing = Artwork.Load(In("landing"), cache, Kit.Lend(LandingScene.Lent));
        // The loading screen shows the logo at little more than half its size.
        Loading = Artwork.Load(In("loading"), cache, [Landing["logo"].WithDensity(1), .. Kit.Lend(LoadingScreen.Lent)]);
        Map = Artwork.Load(
            In("town"), cache, [Loading["vignette"], .. Kit.Lend(Town.Lent), .. Landing.Lend(Town.LentByLanding)]);
        Street = Artwork.Load(In("chapter"), cache, Map.Lend(ChapterMenuScene.Lent));

        Diner = Artwork.Load(In("diner"), cache, Kit.Lend(DinerScene.Lent));
        (Stations, Store) = DinerStations.Draw(In("venue-1"), cache, Kit);
        InGame = Artwork.Load(In("in-game"), cache, CoinDrawings.Write());
        Outro = Artwork.Load(In("outro"), cache);

        string In(string name) => Path.Combine(folder, name);
    }

    /// <summary>What the desktop shows for the program.</summary>
    public Picture Icon => m_Icon.GetAwaiter().GetResult();

    /// <summary>What windows are made of.</summary>
    public Artwork Kit { get; }

    public Artwork Icons { get; }

    public Artwork Coins { get; }

    public Artwork Nell { get; }

    public Artwork Guests { get; }

    public Artwork Landing { get; }

    public Artwork Loading { get; }

    public Artwork Map { get; }

    /// <summary>Sky, sea and land of the town, as triangles.</summary>
    public Mesh Ground => m_Ground.GetAwaiter().GetResult();

    /// <summary>That of the chapter menu.</summary>
    public Artwork Street { get; }

    public Artwork Diner { get; }

    public Artwork Stations { get; }

    public Artwork Store { get; }

    /// <summary>What every venue shows: bubbles, loot, marks.</summary>
    public Artwork InGame { get; }

    public Artwork Outro { get; }
}
