using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Needs something out of another bundle.</summary>
public sealed class TableWithCup : Component
{
    [Authored] internal SceneObject? m_Cup;
}
