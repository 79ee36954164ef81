/*
 * Marks by its presence that a helper boost is active.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HelperBoostActiveComponent : IComponent;
