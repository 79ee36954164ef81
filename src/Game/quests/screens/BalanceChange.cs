using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Amounts that rise from the button that has changed the balance.</summary>
public static class BalanceChange
{
    private const float Seconds = 1.2f;

    /// <returns>Whether there is anything to show.</returns>
    public static bool Spawn(SceneObject prefab, SceneObject canvas, Vector3 position, ItemQuantity[]? changes)
    {
        if (changes is not { Length: > 0 })
            return false;
        var effect = prefab.CopyUnder(canvas);
        effect.Transform.Position = position;
        effect.IsActive = true;
        var text = IconUtils.FormatItemQuantitiesWithInlineIconTag(changes, " ");
        effect.FindAllBelow<Label>(withInactive: true).ForEach(label => label.Text = text);
        effect.DestroyAfter(Seconds);
        return true;
    }
}
