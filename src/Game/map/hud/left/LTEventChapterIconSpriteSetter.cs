using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the icon of the event's current chapter on the event's button.</summary>
public sealed class LTEventChapterIconSpriteSetter : Component
{
    [Authored] internal int m_EventId;
    [Authored] internal AsyncImageLAF m_IconImage;
    [Authored] internal IconDef[] m_IconDefs = [];

    /// <summary>Returns the icon of the chapter, or else of its venue.</summary>
    public AssetPath DetermineIconPath()
    {
        if (LTEventManager.Instance.GetInstanceForEventWithId(m_EventId) is not { chapterPath: var played })
            return default;
        var ofVenue = m_IconDefs.Where(def => def.iconPath.IsValid && def.chapter.venueId == played.venueId).ToArray();
        return ofVenue
            .Where(def => def.chapter == played)
            .Concat(ofVenue.Where(static def => def.chapter.chapterId < 1))
            .FirstOrDefault()
            .iconPath;
    }

    protected override void Enabled() => m_IconImage.SetSpriteAsync(DetermineIconPath());

    public struct IconDef
    {
        /// <summary>Without a chapter id, the icon applies to the whole venue.</summary>
        public ChapterPath chapter;

        public AssetPath iconPath;
    }
}
