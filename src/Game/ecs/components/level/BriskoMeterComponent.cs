using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class BriskoMeterComponent : Cloneable, IComponent
{
    public AFlashAnimController? anim;
    public Image? drainMaskImg;

    /// <summary>Says what brisko mode does, as long as it lasts.</summary>
    public SceneObject? effect;

    public Image? fillImg;
    public CanvasTransform? notchRect;
}
