using Marrowick.Engine;

namespace Marrowick.Game;

public static class HudItemViewUtils
{
    /// <summary>
    /// Creates a view from a template. Returns null, without leaving an object behind, if the template has no view.
    /// </summary>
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
