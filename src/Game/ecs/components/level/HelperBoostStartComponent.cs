/*
 * Signals the start of a helper boost to listeners on any entity, without further data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class HelperBoostStartComponent : IComponent;
