/*
 * Shows an endless-energy badge with its remaining time in place of the energy count. AddTemplate
 * stores the badge in a bundle, and AddTo puts a loader into a counter that refers to it by the
 * same two constants.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Unlimited energy in the energy counter, with the remaining time.</summary>
internal static class TotemCounter
{
    private const string Bundle = "bundle_boosts", Template = "FreeShiftsCounter";

    public static void AddTemplate(ContentBuild build)
    {
        // The template has no size, so picture and pill are both placed around one point.
        var template = Pane.Template(Template, build.Kit, 0, 0);
        template.With(build.Art("boosts")).Picture("totem-endless", 0, 0);
        var badge = template.Object.AddComponent<TotemBoostCountdownBadge>();
        badge.m_BoostType = TotemBoostType.FreePlay;
        badge.m_TimeRemainingText = template.Pill("30m", 30, 24);
        build.Bundle(Bundle).Add(Template, template.Object);
    }

    /// <param name="count">Amount that is hidden meanwhile.</param>
    public static void AddTo(Pane counter, float width, SceneObject count)
    {
        var place = counter.Point("Free shifts", width / 2 + 6, 21);
        var loader = place.Object.AddComponent<TotemBoostAssetLoader>();
        (loader.m_TypesThatLoad, loader.m_PrefabPath) = ([TotemBoostType.FreePlay], new AssetPath(Bundle, Template));
        loader.m_HiddenRoots = [count];
    }
}
