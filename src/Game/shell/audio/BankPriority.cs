namespace Marrowick.Game;

public enum BankPriority
{
    NONE,
    CRITICAL,
    REQUIRED,
}
