using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Component that refers to another bundle.</summary>
public sealed class TableWithCup : Component
{
    [Authored] internal SceneObject? m_Cup;
}
