using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The active masks of a batch, and the sheets on which all masks are drawn.</summary>
internal sealed class MaskStack
{
    private static readonly Box s_Everywhere =
        new(new Vector3(float.NegativeInfinity), new Vector3(float.PositiveInfinity));

    private readonly List<MaskSheet> m_Sheets = [];
    private readonly List<int> m_Outer = [];
    private int m_Count;
    private int m_World;

    /// <summary>The active mask, as in <see cref="DrawRun.Mask"/>.</summary>
    public int Current { get; private set; }

    /// <summary>Masks can themselves be masked by earlier sheets.</summary>
    public ReadOnlySpan<MaskSheet> Sheets => CollectionsMarshal.AsSpan(m_Sheets)[..m_Count];

    public Shape ShapeOf(int sheet) => m_Sheets[sheet - 1].Shape;

    public void Clear()
    {
        m_Count = 0;
        m_World = 0;
        Current = 0;
    }

    /// <summary>Returns the sheet that all sprite masks of the world share.</summary>
    public int FindWorld()
    {
        if (m_World == 0)
            m_World = FindRoom(s_Everywhere);
        return m_World;
    }

    /// <summary>
    /// Selects the effect of sprite masks on what follows. Call it only while no other mask is active.
    /// </summary>
    public void UseWorld(Masking masking)
    {
        Current = 0;
        if (masking != Masking.None)
            Current = masking == Masking.Inside ? FindWorld() : -FindWorld();
    }

    /// <param name="mask">The current mask again, or a result of <see cref="FindRoom"/>.</param>
    public void Push(int mask)
    {
        m_Outer.Add(Current);
        Current = mask;
    }

    public void Pop()
    {
        Current = m_Outer[^1];
        m_Outer.RemoveAt(m_Outer.Count - 1);
    }

    /// <summary>
    /// Finds a sheet for a new mask. It comes after the current one, by which the new mask is masked itself.
    /// </summary>
    /// <returns>Number of the sheet, counted from 1.</returns>
    public int FindRoom(in Box place)
    {
        var sheet = Math.Abs(Current);
        while (sheet < m_Count && !m_Sheets[sheet].Take(place))
            sheet++;
        if (sheet == m_Count)
            AddSheet(place);
        return sheet + 1;
    }

    private void AddSheet(in Box place)
    {
        if (m_Count == m_Sheets.Count)
            m_Sheets.Add(new MaskSheet());
        m_Sheets[m_Count].Clear();
        m_Sheets[m_Count++].Take(place);
    }
}
