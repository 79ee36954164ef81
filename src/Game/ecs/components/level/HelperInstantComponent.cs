/*
 * Marks the helper as instant by its presence; there is no value to read.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HelperInstantComponent : Cloneable, IComponent;
