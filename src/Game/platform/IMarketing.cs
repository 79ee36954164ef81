/*
 * Takes named events with optional parameters from the game.
 */
namespace Marrowick.Game;

public interface IMarketing
{
    void LogEvent(string name, IReadOnlyDictionary<string, object?>? parameters = null);
}
