using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress to the next reward, counted as in the balance and on the lanterns.</summary>
public sealed class SecretMenuNextMilestoneMeter : Component
{
    [Authored] internal FillBar m_Filling;
    [Authored] internal Label m_MilestoneLabel;
    [Authored] internal Label m_CurrencyCountLabel;

    /// <summary>Name of the next reward.</summary>
    [Authored] internal SceneObject m_Next;

    /// <summary>Shown in its place for the last one.</summary>
    [Authored] internal SceneObject m_Last;

    /// <summary>Everything about the way to the next reward.</summary>
    [Authored] internal SceneObject m_Way;

    /// <summary>Shown in its place when there is no further reward.</summary>
    [Authored] internal SceneObject m_AllReached;

    /// <summary>Whether there is no further reward.</summary>
    public bool IsOver { get; private set; }

    public void Populate(
        int nextMilestoneNumber, int previousCurrencyAmount, int nextCurrencyAmount, int currentCurrencyAmount)
    {
        var next = Math.Max(nextCurrencyAmount, previousCurrencyAmount);
        var progress = Math.Clamp(currentCurrencyAmount, previousCurrencyAmount, next);
        m_MilestoneLabel.Text = StringUtils.FormatNumber(nextMilestoneNumber);
        m_Filling.Share = next < 1 ? 1 : progress / (float)next;
        m_CurrencyCountLabel.Text = StringUtils.FormatNumbers($"{progress}/{next}");
    }

    /// <param name="nodes">Sorted by threshold; not empty.</param>
    public void Populate(EpisodeCurrencyMeterNode[] nodes, int balance)
    {
        var last = nodes[^1];
        IsOver = SecretMenuUtils.IsAllReached(nodes, balance);
        GameObjectUtils.LazySetActive(m_Way, !IsOver);
        GameObjectUtils.LazySetActive(m_AllReached, IsOver);
        var isLast = !last.isRepeating && Array.TrueForAll(nodes[..^1], node => node.GetThreshold() <= balance);
        GameObjectUtils.LazySetActive(m_Next, !isLast);
        GameObjectUtils.LazySetActive(m_Last, isLast);
        if (last is { isRepeating: true, thresholdRepeatInterval: >= 1 and var interval }
            && balance >= last.baseThreshold + interval)
        {
            var first = last.baseThreshold + interval;
            var count = (balance - first) / interval;
            Populate(nodes.Length + count + 1, first + interval * count, first + interval * (count + 1), balance);
            return;
        }
        var i = Array.FindIndex(nodes, node => node.GetThreshold() > balance);
        if (i >= 0)
            Populate(i + 1, i > 0 ? nodes[i - 1].GetThreshold() : 0, nodes[i].GetThreshold(), balance);
        else if (nodes.Length == 1)
            Populate(1, last.GetThreshold(), last.GetThreshold(), balance);
        else
            Populate(
                nodes[^2].baseThreshold < last.GetThreshold() ? nodes.Length : nodes.Length - 1, nodes[^2].baseThreshold,
                last.GetThreshold(), balance);
    }
}
