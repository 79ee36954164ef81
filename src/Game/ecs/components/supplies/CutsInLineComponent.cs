/*
 * Marks by presence alone an entity that goes ahead of others in line.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CutsInLineComponent : Cloneable, IComponent;
