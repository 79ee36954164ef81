using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sprite tinted in the colour of its seat or guest.</summary>
[ChangeEvent(ListenerTarget.Any), PlainView]
public sealed class TintableSpriteComponent : IComponent
{
    public bool customerColorOverridesStationColor;
}
