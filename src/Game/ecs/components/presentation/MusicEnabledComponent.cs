/*
 * Carries no data, so only its presence can say that music is enabled.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class MusicEnabledComponent : Cloneable, IComponent;
