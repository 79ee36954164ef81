using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developer tool that reduces the resolution step by step while C is held.</summary>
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
