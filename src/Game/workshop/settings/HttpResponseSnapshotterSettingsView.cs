/*
 * Connects two toggles to the snapshot settings of HttpResponseSnapshotter. Created shows the
 * current values and passes later changes straight to the setters, so there is no save step and
 * Close only pops the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Settings for saving server responses to files and reading them back.</summary>
public sealed class HttpResponseSnapshotterSettingsView : Component
{
    [Authored] internal Toggle m_SaveSnapshotToggle;
    [Authored] internal Toggle m_UseSnapshotToggle;

    public void Close() =>
        SceneManager.Instance.PopScene(ScenePaths.kResponseSnapshotsMenu, allowWhenTransitioning: true);

    protected override void Created()
    {
        Bind(m_SaveSnapshotToggle, HttpResponseSnapshotter.GetCanSaveSnapshots(), HttpResponseSnapshotter.SetCanSaveSnapshots);
        Bind(m_UseSnapshotToggle, HttpResponseSnapshotter.GetCanUseSnapshots(), HttpResponseSnapshotter.SetCanUseSnapshots);

        static void Bind(Toggle toggle, bool isOn, Action<bool> set)
        {
            // Set before the setter is attached, so that showing the current value cannot write it
            // back.
            toggle.IsChecked = isOn;
            toggle.Changed.Add(set);
        }
    }
}
