using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player see what is in a reward that holds several things.</summary>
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
