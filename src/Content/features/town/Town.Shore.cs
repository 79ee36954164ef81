/*
 * Prepares a bottle that can wash ashore, the places where it may appear, and the notice shown
 * when it is collected. The bottle and the notice are templates stored in bundles, in two
 * different ones, while only the spawn locations are put into the town itself.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Flotsam on the shore.</remarks>
internal sealed partial class Town
{
    /// <summary>Adds the flotsam, where neither the counters nor signs cover it: later, the town is seen further down.</summary>
    private void AddShore()
    {
        // Has no parent, unlike the town's other things, because it is stored as a template.
        var bottle = SceneObject.Draft("Bottle");
        var shown = Show(bottle, m_Art, "shore-bottle").SceneObject;
        shown.Transform.LocalScale = new Vector3(0.75f, 0.75f, 1);
        // Scale and sway act on the inner drawing, so the bottle's own position stays free for
        // whoever places it.
        Sway(shown, 0, 3, 2.4f, tilt: 5);
        AddTouch(bottle);
        var doober = bottle.AddComponent<MapSpawnObjectDoober>();
        (doober.mapTapPriority, doober.collectSfx) = (SignPriority, "event:/sfx/map/common_ui/collect_bottle");
        m_Bundle.Add("Bottle", bottle);
        AddFind();

        foreach (var (x, y) in new[] { (1124, 330), (1258, 594) })
            Spot("Shore", Root, x, y).AddComponent<MapSpawnObjectLocation>().m_AntispawnRadius = 3;
    }

    /// <summary>Adds the window with the contents of the bottle.</summary>
    private void AddFind()
    {
        const float width = 280, height = 120;
        const string name = "MapSpawnObjectCollectNotification";
        var bundle = m_Build.Bundle("bundle_common_ui");
        var root = Pane.InWorld(name, m_Build.Kit, new Vector2(width, height), s_Signs);
        var words = root.Layer("Words");
        var find = root.Object.AddComponent<MapSpawnObjectCollectNotification>();
        find.m_NotificationText = words.Label("", TextStyle.On(Tone.Honey, 34), new Rect(0, 0, width, 50));
        var group = words.Object.AddComponent<CanvasGroup>();
        // Times are in milliseconds. The words pop up to 1.15 and settle by 280, rise 50 pixels
        // until 1600 and fade from 1100. OnFinish comes at 1650, after both have ended; keep it
        // last if you lengthen them.
        var clip = new ClipDraft(root.Object)
            .Scale(words.Object, (0, 0.4f), (180, 1.15f), (280, 1))
            .Move(words.Object, (0, default), (1600, new Vector2(0, 50) * Pane.Unit))
            .Set(group, g => g.Alpha, (0, 1), (1100, 1), (1600, 0))
            .Call(1650, find, f => f.OnFinish);
        var animator = root.Object.AddComponent<Animator>();
        animator.Data = bundle.Add($"{name}_clips", new AnimatorData().AddState("Rise", clip.Finish()));
        bundle.Add(name, root.Object);
    }
}
