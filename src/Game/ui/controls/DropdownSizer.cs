/*
 * Activates the requested number of rows from the start of the array and multiplies it by a row
 * height measured once from the container.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the first rows of a list and sets the container's height accordingly.</summary>
public sealed class DropdownSizer(Transform[] transformsToActivate, CanvasTransform? heightTransform)
{
    /// <summary>0 until it can be measured.</summary>
    private float m_HeightPerActive;

    public Transform[] TransformsToActivate { get; } = transformsToActivate;

    public CanvasTransform? HeightTransform { get; } = heightTransform;

    public void Resize(int nextNumActiveTransforms)
    {
        // Must be read before the loop changes which rows are active, as the container's height
        // still belongs to the old rows.
        var lastActive = Array.FindLastIndex(TransformsToActivate, static row => row.SceneObject.IsActive);
        for (var i = 0; i < TransformsToActivate.Length; i++)
            TransformsToActivate[i].SceneObject.IsActive = i < nextNumActiveTransforms;
        if (HeightTransform == null)
            return;
        // With a height of 120 and index 2 as the last active row, each row gets 40, so five rows
        // need 200.
        if (lastActive >= 0 && m_HeightPerActive == 0)
            m_HeightPerActive = HeightTransform.Size.Y / (lastActive + 1);
        HeightTransform.SetSize(Axis.Vertical, m_HeightPerActive * nextNumActiveTransforms);
    }
}
