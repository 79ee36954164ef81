/*
 * Shows the text of one journal entry, with a timestamp only if there is a label for it, and
 * dismisses the message bubbles whenever it is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Line of a guest's journal.</summary>
public sealed class CharacterJournalSlot : WrappedScrollRectListItem
{
    [Authored] internal Label m_DescriptionText;
    [Authored] internal Label? m_TimestampText;

    public void Populate(string description, string timestamp)
    {
        m_DescriptionText.Text = description;
        if (m_TimestampText != null)
            m_TimestampText.Text = timestamp;
    }

    protected override void Enabled() => DismissAllMessageBubblesEvent.Post();
}
