using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The icon of a look, for those who author the town.</summary>
public sealed class MapItemServerData : Component
{
    [Authored] internal Sprite? uiIcon;
}
