using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Visibility settings of a single design, for authoring.</summary>
public sealed class MapItemUIButtonSettings : Component
{
    [Authored] internal MapItemVisibilitySettings mapItemVisibilitySettings = new();
}
