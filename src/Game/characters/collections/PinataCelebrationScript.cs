using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Celebration of a complete collection. Its animation events are forwarded to the screen.</summary>
public sealed class PinataCelebrationScript : Component
{
    [Authored] internal CollectionPinataScene m_PinataScene;

    public void OnCelebrationPlayEffect(int i) => m_PinataScene.OnCelebrationPlayEffect(i);

    public void OnCelebrationDone() => m_PinataScene.OnCelebrationDone();
}
