/*
 * Fills the container at the start with seven copies of a template button. The template needs a
 * HudItemView and a Label below it. Counting from 1 makes name, label and sort order agree.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills a sample strip of town buttons.</summary>
public sealed class GalleryHudColumn : Component
{
    private const int Count = 7;

    [Authored] internal HudItemContainer m_Container = null!;
    [Authored] internal HudItemView m_Button = null!;

    protected override void Started()
    {
        for (var i = 1; i <= Count; i++)
        {
            var button = m_Button.SceneObject.Copy();
            button.Name = $"Button {i}";
            button.FindBelow<Label>()!.Text = $"{i}";
            m_Container.AddItem(
                button.GetComponent<HudItemView>(), button.Name, shouldShow: true, sortOrder: i, default, 0);
        }
    }
}
