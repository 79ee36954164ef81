/*
 * Shows the text from CheatPartySelector and hides its object while that text is empty.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the replaced guests in a venue.</summary>
public sealed class CheatReplacementPartyDescription : Component
{
    [Authored] internal SceneObject m_ActiveWhileDescribed;
    [Authored] internal Label m_DescriptionText;

    /// <summary>
    /// Subscribing also calls Show at once, so no separate first update is needed.
    /// </summary>
    protected override void Started() => CheatPartySelector.Instance.OnDescriptionRefreshed += Show;

    protected override void Destroyed()
    {
        // The selector may already be gone at shutdown, and then there is nothing to unsubscribe
        // from.
        if (CheatPartySelector.InstanceOrNull is { } selector)
            selector.OnDescriptionRefreshed -= Show;
    }

    private void Show(string description)
    {
        GameObjectUtils.LazySetActive(m_ActiveWhileDescribed, description.Length > 0);
        m_DescriptionText.Text = description;
    }
}
