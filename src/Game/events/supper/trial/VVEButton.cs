/*
 * Toggles a test panel from which levels are started through VVEManager. Opening first pans the
 * camera to the event's area and shows the panel only on arrival; closing hides it at once and
 * pops the pan and zoom limits. The shown state lives in the manager, so a newly started button
 * takes it up from there.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the panel of <see cref="VVEManager"/> at an event's place in town.</summary>
public sealed class VVEButton : Component
{
    public const string Bundle = "bundle_vve_trial_scene";

    public int eventId = 1;
    public SceneObject? panel;
    public SceneObject? bgPanel;
    public InputField? levelTextField;

    /// <summary>Levels as "venue.chapter.level".</summary>
    public string[] fillerLevels = [];

    private static VVEManager Manager => VVEManager.Instance;

    public void OnShowButtonClicked()
    {
        if (panel == null)
            return;
        if (panel.IsActive)
        {
            Show(false);
            MapSceneManager.Instance.PopPanZoomLimitsForVVEEvent(eventId);
            return;
        }
        MapCameraManager.Instance.CameraPanZoomToVVEEventArea(eventId, null, hasArrived =>
        {
            // The pan ends later, so it may have been broken off or this button may be gone by
            // then.
            if (!hasArrived || !Live.Exists(this))
                return;
            Show(true);
            MapSceneManager.Instance.PushPanZoomLimitsForVVEEvent(eventId, errorIfNotFound: true);
        });
    }

    public void OnPlayGivenLevelClicked()
    {
        if (levelTextField != null)
            Manager.PlayLevel(levelTextField.Text);
    }

    public void OnPlayFillerLevelsClicked() => Manager.PlayNextFillerLevel();

    protected override void Started()
    {
        // Replaces the manager's list but not its position in it.
        Manager.FeedFillerLevels(fillerLevels);
        Show(Manager.IsActive);
    }

    private void Show(bool isShown)
    {
        Manager.IsActive = isShown;
        GameObjectUtils.LazySetActive(panel, isShown);
        GameObjectUtils.LazySetActive(bgPanel, isShown);
    }
}
