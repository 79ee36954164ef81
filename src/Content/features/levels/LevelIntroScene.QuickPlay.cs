/*
 * Fills the venue slot for quick play, where Add calls it in place of AddVenue. Picture, name,
 * count, timer and weather go to components on the panel instead of fields of LevelIntro, which
 * gets only the flag to reselect a level and its value for m_VenueStoreFromScene.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Parts for quick play, where the level may change while the window is open.</summary>
internal sealed partial class LevelIntroScene
{
    private void AddDealtVenue(Pane panel, LevelIntro intro)
    {
        panel.Stage(s_VenueStage);
        var venue = panel.Object.AddComponent<InfiniteVenueIconSetter>();
        (venue.m_IconsConfig, venue.m_IsIconSmall) = (icons, true);
        venue.m_VenueIcon = panel.Point("Icon", VenueX, VenueFloor, VenueScale).With(signs).Picture("diner", 0, 0);
        // The texts start right of the stage, which is 228 wide, and end at 254 + 285 = 539, the
        // inner width of the window.
        panel.Object.AddComponent<InfiniteQuickPlayVenueNamer>().m_VenueName =
            panel.Label("Nell’s Diner", TextStyle.Headline.Left, new Rect(254, 12, 285, 40));
        var count = panel.Object.AddComponent<InfiniteQuickPlayVenueLevelCounter>();
        count.m_VenueLevelCountText = panel.Label("Done today: 4", TextStyle.Caption, new Rect(254, 50, 285, 30));
        count.m_FormatLocaleId = "QuickPlay:Count";
        panel.Object.AddComponent<InfiniteQuickPlayEndDatePopulator>().m_EndDateTimer =
            panel.Timer(new Rect(250, 88, 290, 34), "QuickPlay:NewDay", TextStyle.Caption);
        var weather = panel.Object.AddComponent<InfiniteDifficultyImageSetter>();
        // Starts with the same drawing as m_EasySprite.
        weather.m_DifficultyImage = panel.Picture("icon-calm", 32, 102);
        (weather.m_EasySprite, weather.m_HardSprite) = (kit.SpriteOf("icon-calm"), kit.SpriteOf("icon-storm"));
        panel.Object.AddComponent<InfiniteLevelSelectionInProgress>();
        (intro.m_ReselectInfiniteLevel, intro.m_VenueStoreFromScene) = (true, VenueStoreUtils.FromScene.kLevelIntro);
    }
}
