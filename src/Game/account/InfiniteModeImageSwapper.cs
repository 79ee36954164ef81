using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives a button another picture while levels can be played without end.</summary>
[Unbuilt("endless")]
public sealed class InfiniteModeImageSwapper : Component
{
    [Authored] internal Sprite? m_NormalSprite;

    public Sprite? GetCurrentSprite() => m_NormalSprite;
}
