using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The same for one look, for those who author the town.</summary>
public sealed class MapItemUIButtonSettings : Component
{
    [Authored] internal MapItemVisibilitySettings mapItemVisibilitySettings = new();
}
