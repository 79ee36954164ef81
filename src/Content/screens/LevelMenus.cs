using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chapter menu and level intro, and what they share with other screens.</summary>
internal static class LevelMenus
{
    public const string StarsName = "NeighborhoodStarUIConfig";

    /// <param name="street">The drawings of the chapter menu.</param>
    /// <param name="chapterLengths">How many levels a chapter can have.</param>
    public static void AddTo(ContentWriter content, Artwork kit, Artwork street, IEnumerable<int> chapterLengths)
    {
        var bundle = content.Bundle(ScenePaths.kChapterMenu.bundle!);
        bundle.Add("chapter_atlas", street.Atlas);
        var stars = bundle.Add(StarsName, new NeighborhoodStarUIConfig
        {
            m_NeighborhoodStarSprites = [kit.SpriteOf("star-24")],
            m_NeighborhoodStarOutlineSprites = [kit.SpriteOf("star-24-empty")],
        });
        var houses = VenueContent.All
            .Select(venue => new VenueIconsConfig.VenueIconBinding
            {
                m_VenueId = venue.Id, m_Icon = street.SpriteOf(venue.House),
            })
            .ToList();
        var icons = bundle.Add(
            "VenueIconsConfig", new VenueIconsConfig { m_VenueIcons = houses, m_VenueIconsSmall = houses });
        new ChapterMenuScene(content, bundle, kit, street, stars, chapterLengths).Add();
        new LevelIntroScene(bundle, kit, street, icons).Add();
    }
}
