/*
 * Carries no data, so only its presence can say that the vignette is enabled.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class VignetteEnabledComponent : Cloneable, IComponent;
