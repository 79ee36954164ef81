/*
 * Keeps a frame animation in step with a quantity held by the player data. While enabled it
 * listens for data updates, and setting Usable also triggers a check. The sequences object
 * compares the quantity with the one before and picks the labels, which the controller then plays.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Displays the player's quantity of an item as a frame animation. Items that cannot be used are shown as 0.
/// </summary>
public sealed class FlashAnimQuantityListener : Component
{
    [Authored] internal QuantitySequences m_Sequences = new();
    [Authored] internal FlashAnimController m_Controller;
    [Authored] private bool m_Usable = true;

    public bool Usable
    {
        get => m_Usable;
        set
        {
            m_Usable = value;
            PlaySequenceIfChanged();
        }
    }

    public void PlaySequenceIfChanged()
    {
        var quantity = m_Usable ? PlayerDataController.Instance.GetQuantity(m_Sequences.type, m_Sequences.refId) : 0;
        // UpdateSequence stores the quantity as it compares, so an update that leaves the number
        // alone does not restart the animation.
        if (m_Sequences.UpdateSequence(quantity))
            m_Controller.PlaySequence(m_Sequences.currentSequence, willLoopFinalLabel: true);
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += PlaySequenceIfChanged;
        PlaySequenceIfChanged();
    }

    protected override void Disabled()
    {
        // Disabling must not fail when the controller no longer exists, hence the accessor that
        // can give null.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= PlaySequenceIfChanged;
    }
}
