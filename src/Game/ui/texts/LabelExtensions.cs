using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a text of the player's language, with values for its placeholders.</summary>
internal static class LabelExtensions
{
    public static void Localize(this Label label, string? id) => label.Text = StringManager.Instance.GetString(id);

    public static void Localize(this Label label, string? id, IReadOnlyList<string> values) =>
        label.Text = StringManager.Instance.GetString(id, values);

    public static void Localize(this Label label, string? id, params ReadOnlySpan<long> numbers) =>
        label.Text = StringManager.Instance.GetString(id, numbers);
}
