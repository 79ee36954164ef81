using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chapter menu and level intro, and what they share with other screens.</summary>
internal static class LevelMenus
{
    public const string StarsName = "NeighborhoodStarUIConfig";

    /// <param name="street">The drawings of the chapter menu.</param>
    public static void AddTo(ContentWriter content, Artwork kit, Artwork street)
    {
        var bundle = content.Bundle(ScenePaths.kChapterMenu.bundle!);
        bundle.Add("chapter_atlas", street.Atlas);
        var stars = bundle.Add(StarsName, new NeighborhoodStarUIConfig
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
        new ChapterMenuScene(content, bundle, kit, street, stars).Add();
        new LevelIntroScene(bundle, kit, street, icons).Add();
    }
}
