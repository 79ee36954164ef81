using Marrowick.Engine;

namespace Marrowick.Game;

public static class HudItemViewUtils
{
    /// <summary>A template without a view leaves nothing behind.</summary>
    public static HudItemView? CreateFromPrefab(SceneObject? template)
    {
        if (template == null)
            return null;
        var copy = template.Copy();
        var view = copy.FindBelow<HudItemView>(withInactive: true);
        if (view == null)
            copy.Destroy();
        return view;
    }
}
