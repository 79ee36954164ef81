/*
 * SetInfo fills the header and description and then activates the object, and Close only
 * deactivates it, so the last contents stay in the widgets.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Details of an item inside a screen.</summary>
public sealed class ItemInfoPanel : Component
{
    public Image? headerImage;
    public Label? headerText;
    public Label? descriptionText;

    public void SetInfo(Colour headerColor, string headerString, string descriptionString)
    {
        // Each widget is optional; an unassigned one is skipped.
        if (headerImage != null)
            headerImage.Colour = headerColor;
        if (headerText != null)
            headerText.Text = headerString;
        if (descriptionText != null)
            descriptionText.Text = descriptionString;
        SceneObject.IsActive = true;
    }

    public void Close() => SceneObject.IsActive = false;
}
