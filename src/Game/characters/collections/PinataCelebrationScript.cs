using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Celebration of a complete collection. Its animation events are forwarded to the screen.</summary>
public sealed class PinataCelebrationScript : Component
{
    [Authored] internal CollectionPinataScene? m_PinataScene;

    public void OnCelebrationPlayEffect(int i)
    {
        if (m_PinataScene != null)
            m_PinataScene.OnCelebrationPlayEffect(i);
    }

    public void OnCelebrationDone()
    {
        if (m_PinataScene != null)
            m_PinataScene.OnCelebrationDone();
    }
}
