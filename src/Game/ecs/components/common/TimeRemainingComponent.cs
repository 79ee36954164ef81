/*
 * Time left on an entity's timer. Its change event targets the entity itself.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self), PlainView]
public sealed class TimeRemainingComponent : Cloneable, IComponent
{
    /// <summary>Seconds.</summary>
    public float time;

    public override string ToString() => $"TimeRemaining({time:N2})";
}
