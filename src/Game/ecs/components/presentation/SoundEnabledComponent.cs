/*
 * Carries no data, so only its presence can say that sound is enabled.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SoundEnabledComponent : Cloneable, IComponent;
