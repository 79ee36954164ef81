/*
 * Marks an entity for processing by the venue helper, with no data attached.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class VenueHelperProcessComponent : Cloneable, IComponent;
