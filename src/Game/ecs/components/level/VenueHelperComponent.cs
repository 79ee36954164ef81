/*
 * Marks the venue's helper; the component is unique and holds no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class VenueHelperComponent : Cloneable, IComponent;
