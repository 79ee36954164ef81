/*
 * Shows a count on a label and switches its whole scene object off while the count is zero.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LootBoxCounter : Component
{
    [Authored] internal Label m_Label;

    public int Value { get; private set; } = -1;

    public void UpdateValue(uint newValue)
    {
        Value = (int)newValue;
        SceneObject.IsActive = newValue > 0;
        m_Label.Text = newValue.ToString();
    }
}
