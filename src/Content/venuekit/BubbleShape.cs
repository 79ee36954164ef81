using System.Numerics;

namespace Marrowick.Content;

/// <summary>Layout of the dishes in an order's bubble.</summary>
/// <param name="Drawing">Prefix of its drawings. Their origin is the tip.</param>
/// <param name="PlaceOf">Position of a dish by index and total number, in pixels from the tip.</param>
/// <param name="ShowsMeal">Whether served dishes are shown on the table below.</param>
internal sealed record BubbleShape(
    string Template, string Drawing, float DishSize, Func<int, int, Vector2> PlaceOf, bool ShowsMeal)
{
    /// <summary>Dishes side by side over a table.</summary>
    public static readonly BubbleShape Wide = new(
        "customer_request_layout_list", "bubble", 0.41f,
        static (index, count) => new Vector2(80 * index - 40 * (count - 1), -63), ShowsMeal: true);

    /// <summary>Dishes in a column, beside a guest at a counter.</summary>
    public static readonly BubbleShape Tall = new(
        "customer_request_layout_list_cooking", "bubble-tall", 0.44f,
        static (index, count) => new Vector2(67, (count == 3 ? 21 : -31) - 80 * (count - 1 - index)), ShowsMeal: false);
}
