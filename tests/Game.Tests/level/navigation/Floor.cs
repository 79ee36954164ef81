using Marrowick.Engine;

namespace Marrowick.Game.Tests;

internal static class Floor
{
    /// <summary>
    /// Creates a grid with a node at each letter, one unit apart, with the last row at y = 0. # is blocked on layer 1.
    /// </summary>
    /// <param name="plan">Rows from top to bottom, separated by slashes.</param>
    public static NavGrid Lay(string plan)
    {
        var rows = plan.Split('/').Reverse().ToArray();
        var grid = SceneObject.Create("Grid").AddComponent<NavGrid>();
        grid.SetLocalPositions(Lines(rows[0].Length), Lines(rows.Length));
        foreach (var (row, letters) in rows.Index())
        {
            foreach (var (col, letter) in letters.Index())
                grid.BlockLayersForGridPoint(row, col, 1, letter == '#');
        }
        return grid;

        static float[] Lines(int count) => [.. Enumerable.Range(0, count).Select(i => (float)i)];
    }
}
