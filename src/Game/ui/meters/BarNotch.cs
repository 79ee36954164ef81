using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mark on a bar that lights up when the bar reaches it.</summary>
public sealed class BarNotch : Component
{
    [Authored] internal Image m_Empty;
    [Authored] internal Image m_Fill;

    public void On() => Show(isOn: true);

    public void Off() => Show(isOn: false);

    private void Show(bool isOn)
    {
        m_Fill.SceneObject.IsActive = isOn;
        m_Empty.SceneObject.IsActive = !isOn;
    }
}
