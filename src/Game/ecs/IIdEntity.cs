/*
 * Gives shared code the id of game and input entities alike.
 */
namespace Marrowick.Game;

public interface IIdEntity
{
    IdComponent id { get; }
}
