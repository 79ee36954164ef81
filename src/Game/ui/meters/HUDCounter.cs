using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a sample number on screens without a real counter.</summary>
public sealed class HUDCounter : Component
{
    /// <summary>Null for the first label on its object or its descendants.</summary>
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
