using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The masks of a batch: the open ones and the sheets on which all of them lie.</summary>
internal sealed class MaskStack
{
    private static readonly Box s_Everywhere =
        new(new Vector3(float.NegativeInfinity), new Vector3(float.PositiveInfinity));

    private readonly List<MaskSheet> m_Sheets = [];
    private readonly List<int> m_Outer = [];
    private int m_Count;
    private int m_World;

    /// <summary>Through which of them things are seen now, as in <see cref="DrawRun.Mask"/>.</summary>
    public int Current { get; private set; }

    /// <summary>Each may be seen through earlier ones.</summary>
    public ReadOnlySpan<MaskSheet> Sheets => CollectionsMarshal.AsSpan(m_Sheets)[..m_Count];

    public Shape ShapeOf(int sheet) => m_Sheets[sheet - 1].Shape;

    public void Clear()
    {
        m_Count = 0;
        m_World = 0;
        Current = 0;
    }

    /// <summary>All masks of the world lie on one sheet, whenever they come.</summary>
    public int FindWorld()
    {
        if (m_World == 0)
            m_World = FindRoom(s_Everywhere);
        return m_World;
    }

    /// <summary>Only between renderers, when nothing is open.</summary>
    public void UseWorld(Masking masking)
    {
        Current = 0;
        if (masking != Masking.None)
            Current = masking == Masking.Inside ? FindWorld() : -FindWorld();
    }

    /// <param name="mask">The present one again, or that which <see cref="FindRoom"/> has given.</param>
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

    /// <summary>For a mask that is seen through the present one, which therefore must be drawn before.</summary>
    /// <returns>The number of the sheet, counted from 1.</returns>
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
