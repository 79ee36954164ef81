using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Placeholder for a counter in the scene layout.</summary>
public sealed class MapMementoCounter : Component
{
    [Authored] internal Label countText;

    protected override void Enabled() => countText.Text = "1234";
}
