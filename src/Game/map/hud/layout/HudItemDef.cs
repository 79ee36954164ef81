/*
 * Holds the settings of a HUD item and adds it to a container, with either View itself or a copy
 * of it.
 */
namespace Marrowick.Game;

/// <summary>Definition of an item in a scene.</summary>
public sealed class HudItemDef
{
    /// <summary>View in the scene, or a template.</summary>
    public HudItemView? View;

    public string Name = "";
    public bool ShowInitially = true;
    public int SortOrder;
    public int FixedLayoutPriority;
    public HudItemFixedAlignment FixedLayoutAlignment;

    /// <summary>
    /// Moves View itself into the container, so a second call would give one view two items.
    /// </summary>
    public HudItem? AddExistingItemToContainer(HudItemContainer? container) =>
        container == null ? null : Add(View, container);

    /// <summary>
    /// Leaves View untouched, so repeated calls give separate items.
    /// </summary>
    public HudItem? InstantiateItemToContainer(HudItemContainer? container) =>
        View == null || container == null ? null : Add(HudItemViewUtils.CreateFromPrefab(View.SceneObject), container);

    private HudItem? Add(HudItemView? view, HudItemContainer container) =>
        container.AddItem(view, Name, ShowInitially, SortOrder, FixedLayoutAlignment, FixedLayoutPriority);
}
