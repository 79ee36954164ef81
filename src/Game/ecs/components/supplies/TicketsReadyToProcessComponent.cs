/*
 * Signals by presence alone that tickets are ready to be processed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TicketsReadyToProcessComponent : Cloneable, IComponent;
