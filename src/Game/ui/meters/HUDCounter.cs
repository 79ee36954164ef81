using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a sample number, for screens on which nothing is counted.</summary>
public sealed class HUDCounter : Component
{
    /// <summary>None: the first one on its object or below.</summary>
    public Label? counterTMP;

    public DisplayType displayType;

    public enum DisplayType
    {
        Coins = 0,
        Stars = 1,
    }

    protected override void Started()
    {
        if (counterTMP == null)
            counterTMP = SceneObject.FindBelow<Label>();
        if (counterTMP != null)
            counterTMP.Text = displayType == DisplayType.Coins ? "100" : "10";
    }
}
