/*
 * Kinds of upgrade target, declared in the order that UpgradeItem sorts by.
 */
namespace Marrowick.Game;

public sealed partial class ItemQuantity
{
    public enum UpgradeCategory
    {
        None,
        CharacterLoyalty,
        Station,
        Supply,
    }
}
