/*
 * Ties a button to one level, so that a click selects the level, requests it and then opens its
 * intro. The surrounding scroll view stays disabled from the click until a callback reaches
 * Finish. The chosen level is kept in the shared selection controller.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a level's intro from its button, after requesting the level from the server.</summary>
public sealed class LevelIntroPusher
{
    /// <summary>Chapter in the selected venue.</summary>
    public int ChapterId { get; set; }

    public int LevelId { get; set; }

    /// <summary>
    /// Call DisableButton before replacing this, since it unsubscribes only from the button held at
    /// that time.
    /// </summary>
    public Button? SelectButton { get; set; }

    public void EnableButton()
    {
        if (SelectButton == null)
            return;
        SelectButton.Clicked.Add(TryPushLevelIntro);
        SelectButton.IsEnabled = true;
    }

    public void DisableButton()
    {
        if (SelectButton == null)
            return;
        SelectButton.IsEnabled = false;
        SelectButton.Clicked.Remove(TryPushLevelIntro);
    }

    public void TryPushLevelIntro()
    {
        // Leaves before scrolling is disabled, because no callback would enable it again.
        if (ChapterMenuCloser.IsRequestInFlight())
            return;
        SetScrollEnabled(false);
        AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
        var selection = LevelSelectionController.Instance;
        // The chapter goes first, as a level is then chosen by its id alone.
        selection.SelectChapterById(ChapterId);
        selection.SelectLevelById(LevelId);
        var path = selection.GetLevelSelection().path;
        if (EpisodeLevelUtils.IsActiveEpisodeLevel(selection.SelectedLevel))
        {
            EpisodeLevelUtils.OpenLevelIntro(_ => Finish(), path);
            return;
        }
        // Finish is passed on to the scene push or called directly by the other callback.
        LevelConfigController.Instance.CallLevelInit(
            path, selection.SelectedLevelType, null,
            (_, _) => DeepLinkHelper.TryToPushScene(ScenePaths.kLevelIntro, Finish, Finish),
            (_, _, _) => Finish());

        void Finish() => SetScrollEnabled(true);
    }

    /// <summary>Enables or disables the scroll view around the button.</summary>
    public void SetScrollEnabled(bool enabled)
    {
        if (SelectButton != null && SelectButton.SceneObject.FindAbove<ScrollView>() is var view && view != null)
            view.IsEnabled = enabled;
    }
}
