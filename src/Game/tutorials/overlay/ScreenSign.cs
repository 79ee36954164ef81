using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The name of a screen, or something else that stands where tutorials usually have the button that skips them.
/// </summary>
public sealed class ScreenSign : Component
{
    /// <summary>How far that button moves out of its way.</summary>
    [Authored] internal Vector2 m_SkipWay;
}
