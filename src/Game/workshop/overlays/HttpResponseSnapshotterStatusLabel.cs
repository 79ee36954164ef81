/*
 * Asks HttpResponseSnapshotter each frame whether snapshots can be used and saved, writes ON or
 * OFF when an answer changes, and shows the two nodes while at least one answer is yes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Warning while server responses are read from files or written to them.</summary>
public sealed class HttpResponseSnapshotterStatusLabel : Component
{
    [Authored] internal SceneObject m_UseSnapshotNode = null!;
    [Authored] internal SceneObject m_SaveSnapshotNode = null!;
    [Authored] internal Label m_UseSnapshotStatusLabel = null!;
    [Authored] internal Label m_SaveSnapshotStatusLabel = null!;

    private bool m_PrevCanUseSnapshot;
    private bool m_PrevCanSaveSnapshot;

    protected override void Created()
    {
        // Only an object without a parent is made to survive scene changes; otherwise its fate
        // follows the parent.
        if (SceneObject.Parent == null)
            Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    protected override void Frame()
    {
        Show(HttpResponseSnapshotter.GetCanUseSnapshots(), ref m_PrevCanUseSnapshot, m_UseSnapshotStatusLabel);
        Show(HttpResponseSnapshotter.GetCanSaveSnapshots(), ref m_PrevCanSaveSnapshot, m_SaveSnapshotStatusLabel);
        var isAnyOn = m_PrevCanUseSnapshot || m_PrevCanSaveSnapshot;
        // Both nodes appear together, so one can read ON beside the other's OFF.
        SceneNodeView.SetActive([m_UseSnapshotNode, m_SaveSnapshotNode], isAnyOn);

        static void Show(bool isOn, ref bool before, Label label)
        {
            // The remembered values begin as false, so a label keeps its authored text until its
            // first ON.
            if (isOn == before)
                return;
            before = isOn;
            label.Text = isOn ? "ON" : "OFF";
        }
    }
}
