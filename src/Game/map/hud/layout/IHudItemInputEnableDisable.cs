/*
 * Lets an item's input be switched on or off through one call.
 */
namespace Marrowick.Game;

public interface IHudItemInputEnableDisable
{
    void EnableInput(bool enable);
}
