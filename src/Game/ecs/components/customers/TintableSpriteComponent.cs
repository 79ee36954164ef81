using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Takes on the colour of its seat or its guest.</summary>
[ChangeEvent(ListenerTarget.Any), PlainView]
public sealed class TintableSpriteComponent : IComponent
{
    public bool customerColorOverridesStationColor;
}
