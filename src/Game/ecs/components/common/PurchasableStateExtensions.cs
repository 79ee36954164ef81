/*
 * Groups both no-target states, so callers need not test each one.
 */
namespace Marrowick.Game;

public static class PurchasableStateExtensions
{
    public static bool HasNoTarget(this PurchasableState state) =>
        state is PurchasableState.NoTarget or PurchasableState.NotifyNoTarget;
}
