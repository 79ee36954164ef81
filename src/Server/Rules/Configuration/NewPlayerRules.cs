/*
 * Sets the energy, items and clothes that NewPlayer.Make hands out.
 */
namespace Marrowick.Server;

internal sealed record NewPlayerRules(int Energy, int EnergyCap, ItemQuantity[] Inventory, int[] Outfit);
