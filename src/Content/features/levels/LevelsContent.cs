using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chapter menu and level intro, and what they share with other screens.</summary>
internal sealed class LevelsContent() : FeatureContent("levels")
{
    /// <summary>Stars, full and empty, for all who show some.</summary>
    public NeighborhoodStarUIConfig Stars { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (kit, street) = (build.Kit, build.Art(Name));
        var bundle = build.Bundle(ScenePaths.kChapterMenu.bundle!);
        Stars = bundle.Add("NeighborhoodStarUIConfig", new NeighborhoodStarUIConfig
        {
            m_NeighborhoodStarSprites = [kit.SpriteOf("star-24")],
            m_NeighborhoodStarOutlineSprites = [kit.SpriteOf("star-24-empty")],
        });
        var diner = street.SpriteOf("diner");
        var icons = bundle.Add("VenueIconsConfig", new VenueIconsConfig
        {
            m_VenueIcons = [new() { m_VenueId = 1, m_Icon = diner }],
            m_VenueIconsSmall = [new() { m_VenueId = 1, m_Icon = diner }],
        });
        new ChapterMenuScene(build, bundle, street, Stars).Add();
        new LevelIntroScene(bundle, kit, street, icons).Add();
    }

    /// <summary>Further levels would have no button.</summary>
    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        if (check.Content.FindScene(ScenePaths.kChapterMenu.name!) is not { } menu)
            return;
        var streets = ConfigurationCheck.AllIn<ChapterMenuScroller>(menu).Single().m_LevelSelectChapterNodePrefabs;
        var most = streets.Max(street => street.m_MaxLevels);
        var chapters = check.RowsOf("venues").SelectMany(venue => venue!["chapters"]!.AsArray());
        foreach (var level in chapters.SelectMany(chapter => chapter!["levels"]!.AsArray().Skip(most)))
            check.Report(level!, $"the chapter menu has places for {most} levels only");
    });
}
