/*
 * Full length of an entity's countdown. Its change event targets the entity itself.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self), PlainView]
public sealed class CountdownComponent : Cloneable, IComponent
{
    /// <summary>Seconds.</summary>
    public float totalTime;

    public override string ToString() => $"Countdown({totalTime:N2})";
}
