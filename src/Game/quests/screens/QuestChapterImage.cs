/*
 * Shows a chapter's icon. Above an event's home screen the chapter is set once from the event;
 * otherwise SetChapter follows each change that the progress bar reports.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Picture of the chapter shown in the bar.</summary>
public sealed class QuestChapterImage : Component
{
    [Authored] internal AsyncImageLAF m_ChapterImage;
    [Authored] internal QuestProgresBar m_QuestProgressBar = null!;

    private ChapterPath m_Chapter;

    public void SetChapter(ChapterPath chapter)
    {
        if (chapter == m_Chapter)
            return;
        m_Chapter = chapter;
        // Outside an event, the current quest chapter's icon takes precedence; the given chapter's
        // icon serves when there is none.
        var own = LTEventUtils.GetEventOfOpenHomeScreen() is null ? QuestManager.Instance.CurrentQuestChapter?.icon : null;
        m_ChapterImage.SetSpriteAsync(own ?? StaticConfigController.Instance.GetChapterByPath(chapter)?.icon);
    }

    protected override void Started()
    {
        EntityAssetPoolerUtils.Setup();
        if (LTEventUtils.GetEventOfOpenHomeScreen() is { } instance)
        {
            SetChapter(instance.chapterPath);
            return;
        }
        m_QuestProgressBar.OnDisplayedChapterChanged += SetChapter;
        SetChapter(QuestManager.Instance.CurrentChapter);
    }

    /// <summary>
    /// Removing a handler that was never added has no effect, so the event case needs no check.
    /// </summary>
    protected override void Destroyed() => m_QuestProgressBar.OnDisplayedChapterChanged -= SetChapter;
}
