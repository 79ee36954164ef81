/*
 * Turns the player's currency balance into the width of the fill image. Populate picks the row
 * that sets the scale, measures progress either along the once-only rewards or within the
 * repeating one, and converts it to a length by the slot pitch. GetCompletion supplies the
 * fraction of a single reward for both.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress bar below the rewards.</summary>
public sealed class SecretMenuCurrencyProgressBar : Component
{
    private const float BackingWidth = 99_000;

    [Authored] internal Image? m_BackingImage;
    [Authored] internal Image m_FillImage;

    /// <summary>Sells the missing currency for the next reward; null on some bars.</summary>
    [Authored] internal SecretMenuPremiumMTX? m_PremiumMtx;

    [Authored] internal SecretMenuScroller m_ParentScroller;

    /// <param name="paidNodesAsNodes">Whether the upper row is the longer one.</param>
    /// <param name="isRepeatingNodeMeter">Whether the reward can be earned repeatedly.</param>
    public void Populate(
        EpisodeCurrencyMeterNode[] freeNodes, EpisodeCurrencyMeterNode[] paidNodes, bool paidNodesAsNodes,
        bool isRepeatingNodeMeter, bool isPaidMeterUnlocked, int episodeCurrencyBal, float leftPadding, float slotWidth,
        float slotWidthMultiplier)
    {
        // With a pitch of 200, a padding of 40, once-only thresholds 10 and 20 and a balance of
        // 15, completion is 1.5 and the width 200 * (1.5 - 0.5) + 40 = 240. The half slot makes
        // the fill end in the middle of a completed reward's slot.
        var (nodes, pitch) = (paidNodesAsNodes ? paidNodes : freeNodes, slotWidth * slotWidthMultiplier);
        // The path to a first reward that needs nothing would look like a stub.
        var width = isRepeatingNodeMeter
            ? pitch * GetRepeatingCompletion(nodes, episodeCurrencyBal) + leftPadding
            : episodeCurrencyBal <= 0 ? 0
            : Math.Max(pitch * (GetNumOnceOnlyNodesCompleted(nodes, episodeCurrencyBal) - 0.5f) + leftPadding, 0);
        if (m_PremiumMtx != null)
            m_PremiumMtx.Populate(
                freeNodes, paidNodes, isRepeatingNodeMeter, isPaidMeterUnlocked, episodeCurrencyBal, leftPadding, slotWidth,
                slotWidthMultiplier, m_FillImage.Transform.AnchoredPosition);
        m_FillImage.Transform.SetSize(Axis.Horizontal, width);
    }

    protected override void Started()
    {
        if (m_BackingImage != null)
            m_BackingImage.Transform.SetSize(Axis.Horizontal, BackingWidth);
    }

    private static float GetRepeatingCompletion(EpisodeCurrencyMeterNode[] nodes, int balance)
    {
        var i = Array.FindIndex(nodes, static node => node.isRepeating);
        return i < 0 ? 0 : GetCompletion(nodes[i], i > 0 ? nodes[i - 1] : null, balance);
    }

    /// <summary>Includes the fraction of the current reward.</summary>
    private static float GetNumOnceOnlyNodesCompleted(EpisodeCurrencyMeterNode[] nodes, int balance)
    {
        var once = Array.FindAll(nodes, static node => !node.isRepeating);
        // Counting stops at the first threshold not reached, so the nodes must be in ascending
        // order.
        var count = once.TakeWhile(node => balance >= node.GetThreshold()).Count();
        return count == once.Length ? count : count + GetCompletion(once[count], count > 0 ? once[count - 1] : null, balance);
    }

    private static float GetCompletion(EpisodeCurrencyMeterNode node, EpisodeCurrencyMeterNode? previous, int balance)
    {
        var to = node.GetThreshold();
        // A repeating reward collected before starts over one interval below its threshold: with a
        // threshold of 100, an interval of 30 and a balance of 85 the result is 15 / 30 = 0.5.
        var from = node is { isRepeating: true, numRepeatCollects: > 0 }
            ? to - node.thresholdRepeatInterval
            : previous?.GetThreshold() ?? 0;
        if (balance >= to)
            return 1;
        // The division happens only while the balance lies between the two bounds, so the divisor
        // is positive.
        return balance > from ? Math.Clamp((balance - from) / (float)(to - from), 0, 1) : 0;
    }
}
