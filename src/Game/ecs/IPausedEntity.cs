/*
 * Lets shared code pause game and input entities through one flag.
 */
namespace Marrowick.Game;

public interface IPausedEntity
{
    bool isPaused { get; set; }
}
