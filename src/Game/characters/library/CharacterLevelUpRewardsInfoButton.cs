/*
 * Posts an event when its button is clicked, with the handler added in Enabled and removed in
 * Disabled so that switching the component off and on does not register it twice.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the contents of a reward with several items.</summary>
public sealed class CharacterLevelUpRewardsInfoButton : Component
{
    private Button? m_Button;

    public void InfoButtonPressed() => CharacterLevelUpRewardsInfoButtonPressedEvent.Post();

    protected override void Enabled()
    {
        m_Button = GetComponent<Button>();
        if (m_Button != null)
            m_Button.Clicked.Add(InfoButtonPressed);
    }

    protected override void Disabled()
    {
        if (m_Button != null)
            m_Button.Clicked.Remove(InfoButtonPressed);
    }
}
