/*
 * Looks for a root map category whose tags end within a day and shows its notification icon, or
 * hides the image if there is none. The choice is made at start and again whenever the frame
 * number divides by 30. It is worked out afresh from server time and the configuration, so no
 * state is kept between updates.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the icon of a category on its last day.</summary>
public sealed class MapCatalogNotificationIconUpdater : Component
{
    private const int FramesBetweenUpdates = 30;

    [Authored] internal AsyncImageLAF m_Image = null!;

    protected override void Started() => UpdateIcon();

    protected override void Frame()
    {
        if (Runtime.Clock.FrameNumber % FramesBetweenUpdates == 0)
            UpdateIcon();
    }

    private static AssetInfo? FindIcon()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        // The first match wins. With 23 hours left a category qualifies; with exactly 24 it does
        // not yet.
        return (StaticConfigController.Instance.Config?.mapCategories.Values ?? Enumerable.Empty<MapCategory>())
            .FirstOrDefault(category => category.IsRootCategory() && category.GetHudNotificationIcon("default") is not null
                && TagUtils.AreTagsTimeLimited(category.tags)
                && TagUtils.DetermineTimeTenseForTags(category.tags, now) == TimeTense.Present
                && TagUtils.DetermineNextEndDateForTags(category.tags, now, out var end) && end - now < TimeSpan.FromDays(1))
            ?.GetHudNotificationIcon("default");
    }

    private void UpdateIcon()
    {
        var icon = FindIcon();
        m_Image.SceneObject.IsActive = icon is not null;
        if (icon is not null)
            m_Image.SetSpriteAsync(icon);
    }
}
