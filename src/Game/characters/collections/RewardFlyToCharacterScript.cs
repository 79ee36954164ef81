using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What was won, on its way to who will wear it. Its animations call this at their end.</summary>
public sealed class RewardFlyToCharacterScript : Component
{
    [Authored] internal CollectionPinataScene? m_PinataScene;

    public void FlyToCharacterAnimationFinished()
    {
        if (m_PinataScene != null)
            m_PinataScene.RewardFlyToCharacterAnimationFinished();
    }
}
