using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives a button another picture while endless play is open. So far that never is.</summary>
[Unbuilt("endless")]
public sealed class InfiniteModeImageSwapper : Component
{
    [Authored] internal Image? m_ImageToReplace;
    [Authored] internal bool m_Disabled;

    public Sprite? GetCurrentSprite() => m_ImageToReplace == null ? null : m_ImageToReplace.Sprite;
}
