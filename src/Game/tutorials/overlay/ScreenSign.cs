using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Name of a screen, or another element in the corner where tutorials have their skip button.</summary>
public sealed class ScreenSign : Component
{
    /// <summary>Offset by which the skip button moves so that it does not cover the element.</summary>
    [Authored] internal Vector2 m_SkipWay;

    /// <summary>Whether windows above this screen leave the button at its usual place.</summary>
    [Authored] internal bool m_IsOnlyOnTop;
}
