/*
 * What a goal can count; names start with a capital because ParseType capitalises the text.
 */
namespace Marrowick.Game;

public sealed partial class Level
{
    public enum WinConditionType
    {
        Hearts,
        Customers,
        Coins,
        ProjectPoints,
        None,
    }
}
