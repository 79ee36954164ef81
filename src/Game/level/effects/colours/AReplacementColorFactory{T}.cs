using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives one colour to everything of a kind that it is shown, and remembers how each looked before.</summary>
public abstract class AReplacementColorFactory<T> where T : Component
{
    private protected readonly DictionaryList<T, ColorReplacer> m_Replacers = new();

    public Colour ReplacementColor { private protected get; set; }

    /// <summary>What is darker than the colour already is left alone.</summary>
    public bool ExcludesDarker { private get; set; }

    /// <returns>Whether anything is known of the renderer, and it was changed.</returns>
    public bool SetEnabled(bool enabled, T renderer) =>
        (enabled ? TryApply(renderer) : TryRevert(renderer)) is not null;

    protected virtual ColorReplacer? TryApply(T renderer)
    {
        var replacer = GetReplacer(renderer);
        if (replacer is null || ExcludesDarker && ColorUtils.IsDarker(replacer.OriginalColor, ReplacementColor))
            return null;
        replacer.Apply(ReplacementColor);
        return replacer;
    }

    protected virtual ColorReplacer? TryRevert(T renderer)
    {
        if (!m_Replacers.TryGetValue(renderer, out var replacer))
            return null;
        replacer.Revert();
        m_Replacers.Remove(renderer);
        return replacer;
    }

    /// <summary>The one that the renderer has already, or a new one. None for what cannot be coloured.</summary>
    protected abstract ColorReplacer? GetReplacer(T renderer);
}
