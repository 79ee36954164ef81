using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Icon of a design, for authoring.</summary>
public sealed class MapItemServerData : Component
{
    [Authored] internal Sprite uiIcon;
}
