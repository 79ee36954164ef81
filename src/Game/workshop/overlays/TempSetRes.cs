using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>For developers: while C is held, the picture gets smaller step by step, to see how screens look then.</summary>
public sealed class TempSetRes : Component
{
    public readonly List<float> factors = [1, 0.75f, 0.5f];
    public int factor;

    protected override void Frame()
    {
        if (!Runtime.Input.IsHeld(Key.C))
            return;
        factor = (factor + 1) % factors.Count;
        var (width, height) = Runtime.Display.Size;
        Runtime.Display.AskForSize((int)(width * factors[factor]), (int)(height * factors[factor]));
    }
}
