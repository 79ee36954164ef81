using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows on the button of an event where it is played this time.</summary>
public sealed class LTEventChapterIconSpriteSetter : Component
{
    [Authored] internal int m_EventId;
    [Authored] internal AsyncImageLAF? m_IconImage;
    [Authored] internal IconDef[] m_IconDefs = [];

    /// <summary>That of the chapter, or else of its venue.</summary>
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

    protected override void Enabled()
    {
        if (m_IconImage != null)
            m_IconImage.SetSpriteAsync(DetermineIconPath());
    }

    public struct IconDef
    {
        /// <summary>Without a chapter's id for all of its venue.</summary>
        public ChapterPath chapter;

        public AssetPath iconPath;
    }
}
