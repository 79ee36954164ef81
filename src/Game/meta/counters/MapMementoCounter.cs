using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the place of a counter in a scene that is being designed.</summary>
public sealed class MapMementoCounter : Component
{
    [Authored] internal Label? countText;

    protected override void Enabled()
    {
        if (countText != null)
            countText.Text = "1234";
    }
}
