using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chapter menu and level intro, and what they share with other screens.</summary>
internal sealed class LevelsContent() : FeatureContent("levels")
{
    /// <summary>The atlas of what also others show, without the street.</summary>
    public const string Signs = "levels/signs";

    /// <summary>A picture of each venue.</summary>
    public VenueIconsConfig Icons { get; } = new();

    /// <summary>Stars, full and empty, for all who show some.</summary>
    public NeighborhoodStarUIConfig Stars { get; private set; } = null!;

    /// <summary>As large as stars of 24.</summary>
    public GoalPictures Goals { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (kit, signs) = (build.Kit, build.Art(Signs));
        var bundle = build.Bundle(ScenePaths.kChapterMenu.bundle!);
        // Screens of all kinds show them, and are not to wait for those of the levels.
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

    /// <summary>Shows the drawing that is named like the venue wherever its levels are offered.</summary>
    public void AddVenue(VenueContent venue, Artwork signs)
    {
        var icon = new VenueIconsConfig.VenueIconBinding
        {
            m_VenueId = venue.Id, m_Icon = signs.SpriteOf(venue.Name),
        };
        Icons.m_VenueIcons.Add(icon);
        Icons.m_VenueIconsSmall.Add(icon);
    }

    /// <summary>Further levels would have no button.</summary>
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
            // The first chapter chooses the street for all.
            var first = chapters[0]!["levels"]!.AsArray().Count;
            var most = streets.FirstOrDefault(length => length >= first, streets[0]);
            // It leaves out those of events.
            foreach (var level in chapters.SelectMany(chapter =>
                chapter!["levels"]!.AsArray().Where(level => (string?)level!["type"] is not ("vip" or "vve")).Skip(most)))
                check.Report(level!, $"the chapter menu has places for {most} levels only");
        }
    });
}
