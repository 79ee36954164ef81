/*
 * Opens the prize wheels from the dock in town and goes on to their rewards, chances, slots and
 * prize. The wheel itself is reached through points in the world that PlaceOf turns into places to
 * touch, while cards and buttons are tapped by name.
 */
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Stops for the prize wheels.</summary>
internal static class WheelStops
{
    [Stop("GGWCardsView", From = "Map", Player = "pizzeria")]
    public static void ToWheels(GameRun run) => run.TapInDock("Wheels/icon-wheel");

    [Stop("GGWRewardsView", From = "GGWCardsView", Back = "Map")]
    public static void ToShop(GameRun run) => run.Tap("GGWTabsView/Sea glass");

    [Stop("GGWUncommonWheelInfoModal", From = "GGWCardsView")]
    public static void ToChances(GameRun run) => run.Tap("Card uncommon/icon-info");

    [Stop("GGWUncommonWheel", From = "GGWCardsView", Back = "GGWCardsView")]
    public static void ToWheel(GameRun run) => run.Tap("Play uncommon");

    /// <summary>
    /// Aims one unit along y from the origin, off the middle that ToPrize circles around.
    /// </summary>
    [Stop("GGWSlotInfoModal", From = "GGWUncommonWheel")]
    public static void ToSlot(GameRun run) => run.Tap(run.PlaceOf(new Vector3(0, 1, 0)));

    /// <summary>
    /// Spins by a circling drag around the origin, from 150 down to 30, an arc of 120.
    /// </summary>
    [Stop("GGWRewardModal", From = "GGWUncommonWheel", Back = "GGWCardsView", ChangesPlayer = true)]
    public static void ToPrize(GameRun run) => run.Circle(run.PlaceOf(Vector3.Zero), 200, from: 150, to: 30);

    [Stop("GGWIntroModal", From = "Map", Player = "pizzeria", ChangesPlayer = true)]
    public static void ToIntroduction(GameRun run) => GGWUtils.OpenIntroModal(null);
}
