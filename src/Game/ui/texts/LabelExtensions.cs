using Marrowick.Engine;

namespace Marrowick.Game;

internal static class LabelExtensions
{
    /// <summary>Sets the text of a label that the object may not have.</summary>
    public static void Write(this Label? label, string text)
    {
        if (label != null)
            label.Text = text;
    }

    /// <summary>Shows a text of the player's language, with values for its placeholders.</summary>
    public static void Localize(this Label label, string? id) => label.Text = StringManager.Instance.GetString(id);

    /// <inheritdoc cref="Localize(Label, string)"/>
    public static void Localize(this Label label, string? id, IReadOnlyList<string> values) =>
        label.Text = StringManager.Instance.GetString(id, values);

    /// <inheritdoc cref="Localize(Label, string)"/>
    public static void Localize(this Label label, string? id, params ReadOnlySpan<long> numbers) =>
        label.Text = StringManager.Instance.GetString(id, numbers);
}
