/*
 * Opens the town hall and its tabs by taps on named elements, starting from the town. The stops
 * for details and tabs continue from the open modal, and ToNews continues from the Sets tab. That
 * last one spends the player's means on a purchase, which is why it is marked as changing the
 * player.
 */
using Marrowick.Engine;

namespace Marrowick.Driver;

internal static class TownHallStops
{
    [Stop("TownHallModal", From = "Map", Player = "diner")]
    public static void ToMementos(GameRun run) => run.Tap("hall-sign");

    [Stop("TownHallModal.Details", From = "TownHallModal")]
    public static void ToDetails(GameRun run)
    {
        run.Tap("Memento");
        run.Await("MementoDetails");
    }

    [Stop("TownHallModal.Looks", From = "TownHallModal", Back = "Map")]
    public static void ToLooks(GameRun run)
    {
        // The tab comes first, because the item's button is looked for on it.
        run.Tap("Looks tab");
        run.Tap("MapItemButton401");
    }

    [Stop("TownHallModal.Locked", From = "TownHallModal", Back = "Map")]
    public static void ToLockedLook(GameRun run)
    {
        run.Tap("Looks tab");
        run.Tap("MapItemButton402");
    }

    [Stop("TownHallModal.Sets", From = "TownHallModal", Back = "Map")]
    public static void ToSets(GameRun run) => run.Tap("Sets tab");

    [Stop("TownHallModal.Venues", From = "TownHallModal", Back = "Map")]
    public static void ToVenues(GameRun run) => run.Tap("Venues tab");

    /// <summary>After buying a whole set of looks.</summary>
    [Stop("ProgressToaster.Memento", From = "TownHallModal.Sets", ChangesPlayer = true, IsMoment = true,
        Back = "GenericConfirmation")]
    public static void ToNews(GameRun run)
    {
        // Taps MapSetItemButton101, 201, 301 and 401, one item for each of the four parts, before
        // the set is bought as a whole.
        for (var part = 1; part <= 4; part++)
        {
            run.Tap($"MapSetItemButton{part}01");
            run.Wait(0.3);
        }
        run.Tap("Buy/Buy");
        run.Await("Collect");
        // Pressed only after Collect has appeared; an earlier Escape would act on whatever is in
        // front at that time.
        run.Press(Key.Escape);
        run.Await("Progress Toaster Canvas/Banner");
        run.Wait(1.5);
    }
}
