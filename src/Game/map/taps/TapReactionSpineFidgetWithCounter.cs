using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a fidget animation and shows the player's total number of taps on all objects of this type.</summary>
public sealed class TapReactionSpineFidgetWithCounter : TapReactionSpineFidget
{
    [Authored] internal WorldLabel CounterTextMeshPro;

    /// <summary>Sign with the counter, which appears with the first tap.</summary>
    [Authored] internal SceneObject CounterSign;

    /// <summary>Arrow that points at the object until the first tap.</summary>
    [Authored] internal SceneObject? ArrowObj;

    public override void StartReaction(Vector2 hitPt)
    {
        var count = ++GameState.Of<Counter>().Count;
        CounterTextMeshPro.Text = StringUtils.FormatNumber(count);
        GameObjectUtils.LazySetActive(CounterSign, true);
        GameObjectUtils.LazySetActive(ArrowObj, false);
        base.StartReaction(hitPt);
    }

    protected override void Started() => GameState.Of<Counter>().Count = 0;

    private sealed class Counter
    {
        public int Count;
    }
}
