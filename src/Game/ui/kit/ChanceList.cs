using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists possible prizes, the most likely first. Equal ones are added up.</summary>
public sealed class ChanceList : Component
{
    /// <summary>Template, which is inactive.</summary>
    [Authored] internal ChanceLine m_Line = null!;

    public void Show(IEnumerable<Chance> chances)
    {
        SceneObject.DetachAndDestroyChildren();
        var lines = chances
            .GroupBy(static chance => chance.Name)
            .Select(static equal => equal.First() with { Share = equal.Sum(static chance => chance.Share) })
            .OrderByDescending(static chance => chance.Share);
        foreach (var chance in lines)
        {
            var line = m_Line.SceneObject.CopyUnder(SceneObject);
            line.IsActive = true;
            line.GetComponent<ChanceLine>()!.Show(chance);
        }
    }
}
