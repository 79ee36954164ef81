/*
 * Holds the exception count that ExceptionTesterView raises and shows.
 */
namespace Marrowick.Game;

public sealed class ExceptionTester
{
    public int NumExceptions;
}
