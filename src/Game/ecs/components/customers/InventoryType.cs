/*
 * Sorts collectable items into kinds; an InventoryItemComponent whose type was not set reads as
 * None.
 */
namespace Marrowick.Game;

public enum InventoryType
{
    None,
    Currency,
    Boost,
    Heart,
    CustomerToken,
    CustomerLootDrop_UNUSED,
    CustomerMaxHappinessToken,
    ProjectPoints,
    QuestItem,
}
