using System.Numerics;

namespace Marrowick.Engine.Tests;

internal sealed class EveryValue : Component
{
    public bool Flag;
    public long Large;
    public float Small;
    public float Endless;
    public double Exact;
    public string Text = "";
    public string? Nothing = "something";
    public DayChoice Days;
    public int? Maybe;
    public Vector2 Flat;
    public Vector4 Deep;
    public TextMark Mark;
    public Place[] Places = [];
    public List<object?> Anything = [];
}
