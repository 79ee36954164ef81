using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Applies one colour to all renderers of a type and can restore their original colours.</summary>
public abstract class AReplacementColorFactory<T> where T : Component
{
    private protected readonly DictionaryList<T, ColorReplacer> m_Replacers = new();

    public Colour ReplacementColor { private protected get; set; }

    /// <summary>Skips renderers that are already darker than the colour.</summary>
    public bool ExcludesDarker { private get; set; }

    /// <summary>Dims coloured renderers with the colour instead of replacing theirs.</summary>
    public bool KeepsHue { private get; set; }

    /// <returns>Whether the colour of the renderer has changed.</returns>
    public bool SetEnabled(bool enabled, T renderer) =>
        (enabled ? TryApply(renderer) : TryRevert(renderer)) is not null;

    /// <summary>Restores everything, including what has gone back to its pool in the meantime.</summary>
    public virtual void RevertAll()
    {
        foreach (var replacer in m_Replacers.Values)
            replacer.Revert();
        m_Replacers.Clear();
    }

    protected virtual ColorReplacer? TryApply(T renderer)
    {
        var replacer = GetReplacer(renderer);
        if (replacer is null || ExcludesDarker && ColorUtils.IsDarker(replacer.OriginalColor, ReplacementColor))
            return null;
        replacer.Apply(KeepsHue ? ReplacementColor * replacer.OriginalColor : ReplacementColor);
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

    /// <summary>Returns the renderer's existing replacer or a new one. Null if it cannot be coloured.</summary>
    protected abstract ColorReplacer? GetReplacer(T renderer);
}
