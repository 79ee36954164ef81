/*
 * Shows one subcategory as a tab with a selected and a deselected state, and passes presses on to
 * the list view. A pressed tab does not mark itself: the view decides and calls SetSelected on its
 * tabs.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab of a subcategory in the town's catalogue.</summary>
public sealed class MapCatalogItemViewTab : Component
{
    [Authored] internal SceneObject m_DeselectedState = null!;
    [Authored] internal SceneObject m_SelectedState = null!;
    [Authored] internal AsyncImageLAF m_DeselectedIcon = null!;
    [Authored] internal AsyncImageLAF m_SelectedIcon = null!;

    private MapCatalogItemView? m_MapItemView;
    private MapCategory? m_MapCategory;

    public void Populate(MapCatalogItemView? view, MapCategory? category)
    {
        if (view == null || category is null)
            return;
        (m_MapItemView, m_MapCategory) = (view, category);
        // Starts deselected; the view marks the chosen tab once its tabs are populated.
        SetSelected(false);
        HoverHint.Set(SceneObject, category.locIdName);
        var icon = category.GetMapCatalogTabIcon("default");
        m_DeselectedIcon.SetSpriteAsync(icon);
        m_SelectedIcon.SetSpriteAsync(icon);
    }

    public void SetSelected(bool selected) => (m_SelectedState.IsActive, m_DeselectedState.IsActive) = (selected, !selected);

    public void OnPressed()
    {
        if (m_MapItemView == null || m_MapCategory is null)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_tab_2");
        // Not forced, so a press on the selected tab plays the sound but leaves the list and its
        // scroll position alone.
        m_MapItemView.SelectTabForCategory(
            m_MapCategory, ServerTimeController.Instance.GetServerDateTime(), forceViewUpdate: false);
    }
}
