using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Prize on its way to the character. Its animations call this at the end.</summary>
public sealed class RewardFlyToCharacterScript : Component
{
    [Authored] internal CollectionPinataScene m_PinataScene;

    public void FlyToCharacterAnimationFinished() => m_PinataScene.RewardFlyToCharacterAnimationFinished();
}
