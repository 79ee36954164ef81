using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chapter menu and level intro, and the parts that they share with other screens.</summary>
internal sealed class LevelsContent() : FeatureContent("levels")
{
    /// <summary>Small atlas for other screens, so that they need not load the street.</summary>
    public const string Signs = "levels/signs";

    /// <summary>Picture of each venue.</summary>
    public VenueIconsConfig Icons { get; } = new();

    /// <summary>Full and empty stars for all screens.</summary>
    public NeighborhoodStarUIConfig Stars { get; private set; } = null!;

    /// <summary>Goal icons in the size of stars at 24.</summary>
    public GoalPictures Goals { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (kit, signs) = (build.Kit, build.Art(Signs));
        var bundle = build.Bundle(ScenePaths.kChapterMenu.bundle!);
        // Bundle of its own, so that other screens need not wait for the bundle of the levels.
        var shared = build.Bundle("bundle_level_icons");
        Stars = shared.Add("NeighborhoodStarUIConfig", new NeighborhoodStarUIConfig
        {
            m_NeighborhoodStarSprites = [kit.SpriteOf("star-24")],
            m_NeighborhoodStarOutlineSprites = [kit.SpriteOf("star-24-empty")],
        });
        shared.Add("VenueIconsConfig", Icons);
        Goals = new GoalPictures(shared, "goal", kit, kit, "goal-");
        new ChapterMenuScene(build, bundle, build.Art(Name), Stars, Goals, Icons).Add();
        new LevelIntroScene(ScenePaths.kLevelIntro, bundle, kit, signs, Icons).Add(Goals);
        var episode = build.Bundle(ScenePaths.kEpisodeLevelIntro.bundle!);
        new LevelIntroScene(ScenePaths.kEpisodeLevelIntro, episode, kit, signs, Icons, build.Art("episode")).Add(Goals);
    }

    /// <summary>Registers the drawing named like the venue for all screens that offer its levels.</summary>
    public void AddVenue(VenueContent venue, Artwork signs)
    {
        var icon = new VenueIconsConfig.VenueIconBinding
        {
            m_VenueId = venue.Id, m_Icon = signs.SpriteOf(venue.Name),
        };
        Icons.m_VenueIcons.Add(icon);
        Icons.m_VenueIconsSmall.Add(icon);
    }

    /// <summary>Limits the number of levels, since more would have no button.</summary>
    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        if (check.Content.FindScene(ScenePaths.kChapterMenu.name!) is not { } menu)
            return;
        var content = ConfigurationCheck.AllIn<OnUpdatePrefabInstantiator>(menu).Single()
            .m_FrameScheduler.m_PrefabsScheduledByFrame[0]!;
        var streets = content.GetComponent<ChapterMenuScroller>()!.m_LevelSelectChapterNodePrefabs
            .Select(street => street.m_MaxLevels).Order().ToArray();
        foreach (var chapters in check.RowsOf("venues").Select(venue => venue!["chapters"]!.AsArray()))
        {
            // The first chapter of a venue decides the street for all.
            var first = chapters[0]!["levels"]!.AsArray().Count;
            var most = streets.FirstOrDefault(length => length >= first, streets[0]);
            // Leaves out levels of events.
            foreach (var level in chapters.SelectMany(chapter =>
                chapter!["levels"]!.AsArray().Where(level => (string?)level!["type"] is not ("vip" or "vve")).Skip(most)))
                check.Report(level!, $"the chapter menu has places for {most} levels only");
        }
    });
}
