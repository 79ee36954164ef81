/*
 * A component with one field for each kind of value that has to survive a round trip through text.
 */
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
    /// <summary>
    /// Starts with text, so that a null which was not written would be noticed.
    /// </summary>
    public string? Nothing = "something";
    public DayChoice Days;
    public int? Maybe;
    public Vector2 Flat;
    public Vector4 Deep;
    public TextMark Mark;
    public Colour Tint;
    public Rect Area;
    public Box Room;
    public LayerMask Layers;
    public SortingLayer Sheet;
    public Curve Flight = Curve.EaseInOut;
    public Place[] Places = [];
    public List<object?> Anything = [];
}
