using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Counts moreover how often the player has tapped, in all of its kind together.</summary>
public sealed class TapReactionSpineFidgetWithCounter : TapReactionSpineFidget
{
    [Authored] internal WorldLabel? CounterTextMeshPro;

    /// <summary>Asks for a tap, until there was one.</summary>
    [Authored] internal SceneObject? ArrowObj;

    public override void StartReaction(Vector2 hitPt)
    {
        var count = ++GameState.Of<Counter>().Count;
        if (CounterTextMeshPro != null)
            CounterTextMeshPro.Text = $"{count}";
        GameObjectUtils.LazySetActive(ArrowObj, false);
        base.StartReaction(hitPt);
    }

    protected override void Started() => GameState.Of<Counter>().Count = 0;

    private sealed class Counter
    {
        public int Count;
    }
}
