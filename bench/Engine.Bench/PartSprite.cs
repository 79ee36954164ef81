/*
 * Sample component with text, vector and number fields, filled by PartTree.
 */
using System.Numerics;

namespace Marrowick.Engine.Bench;

public sealed class PartSprite : Component
{
    public string Sprite = "";
    public Vector4 Colour = Vector4.One;
    public Vector2 Size;
    public int Order;
}
