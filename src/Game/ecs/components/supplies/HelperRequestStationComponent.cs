/*
 * Marks a station for helper requests; the requested supply is not stored here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HelperRequestStationComponent : Cloneable, IComponent;
