/*
 * Holds the received items and a callback, both handed over by Populate; Close runs that callback,
 * or does nothing if there is none.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists what the player has received.</summary>
public sealed class RewardsModal : Component
{
    private Action? m_OnClosed;

    internal IReadOnlyList<ItemQuantity> Rewards { get; private set; } = [];

    public void Populate(
        IReadOnlyList<ItemQuantity> rewards, Action? onCloseCallback, bool hideCurrencyHud, bool fastCollect)
    {
        Rewards = rewards;
        m_OnClosed = onCloseCallback;
    }

    internal void Close() => m_OnClosed?.Invoke();
}
