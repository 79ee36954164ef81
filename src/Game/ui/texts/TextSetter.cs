/*
 * Shows the controller's text for its current id, and reads it again when it is enabled or the id
 * changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Label that shows the text stored in <see cref="TextSetterController"/> for an id.</summary>
public sealed class TextSetter : Component
{
    [Authored] internal TextSetterId m_SetterId;
    [Authored] internal Label m_TextToBeReplaced;

    public void SetId(TextSetterId nextId)
    {
        m_SetterId = nextId;
        Refresh();
    }

    /// <summary>
    /// Listens to OnIdReplaced, which reaches all enabled labels, so those with another id ignore
    /// it.
    /// </summary>
    public void ReplaceId(TextSetterId previousId, TextSetterId nextId)
    {
        if (m_SetterId == previousId)
            SetId(nextId);
    }

    protected override void Enabled()
    {
        // Picks up a text that was replaced while the label was disabled.
        Refresh();
        TextSetterController.OnIdReplaced += ReplaceId;
    }

    protected override void Disabled() => TextSetterController.OnIdReplaced -= ReplaceId;

    private void Refresh() => m_TextToBeReplaced.Text = TextSetterController.Instance.GetText(m_SetterId);
}
