/*
 * Marks the entity of the helper's timer; the time itself is not stored here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class HelperTimerComponent : Cloneable, IComponent;
