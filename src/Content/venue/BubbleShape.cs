using System.Numerics;

namespace Marrowick.Content;

/// <summary>How the dishes of an order lie in its bubble.</summary>
/// <param name="Drawing">How the names of its drawings begin. Their origin is the tip.</param>
/// <param name="PlaceOf">Of a dish among so many, in pixels from the tip.</param>
/// <param name="ShowsMeal">What is served stands on the table below.</param>
internal sealed record BubbleShape(
    string Template, string Drawing, float DishSize, Func<int, int, Vector2> PlaceOf, bool ShowsMeal)
{
    /// <summary>Side by side over a table.</summary>
    public static readonly BubbleShape Wide = new(
        "customer_request_layout_list", "bubble", 0.41f,
        static (index, count) => new Vector2(80 * index - 40 * (count - 1), -63), ShowsMeal: true);

    /// <summary>One over the other, beside a guest at a counter.</summary>
    public static readonly BubbleShape Tall = new(
        "customer_request_layout_list_cooking", "bubble-tall", 0.44f,
        static (index, count) => new Vector2(67, (count == 3 ? 21 : -31) - 80 * (count - 1 - index)), ShowsMeal: false);
}
