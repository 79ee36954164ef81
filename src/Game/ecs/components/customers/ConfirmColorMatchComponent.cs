/*
 * Announces the matched colour and the other entity to listeners anywhere.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class ConfirmColorMatchComponent : IComponent
{
    public StationColor colorMatched;
    public GameEntity? otherEntity;
}
