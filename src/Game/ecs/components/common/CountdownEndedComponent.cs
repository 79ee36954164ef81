/*
 * Signals the end of a countdown to listeners on the same entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class CountdownEndedComponent : IComponent;
