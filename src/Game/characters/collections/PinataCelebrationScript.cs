using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The party for a complete collection. Its animation calls this, and the screen plays what belongs to it.</summary>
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
