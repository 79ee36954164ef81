using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class BriskoMeterComponent : Cloneable, IComponent
{
    public AFlashAnimController? anim;
    public Image? drainMaskImg;
    public Image? fillImg;
    public CanvasTransform? notchRect;
}
