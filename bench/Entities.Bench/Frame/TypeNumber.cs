namespace Marrowick.Entities.Bench;

/// <summary>
/// Encodes numbers as types: 5 is One of Zero of One of None. The runtime compiles a generic class separately for each,
/// so that 120 systems cost as much as 120 hand-written ones.
/// </summary>
public static class TypeNumber
{
    public interface INumber
    {
        static abstract int Value { get; }
    }

    public static Type For(int value) => value == 0
        ? typeof(None)
        : (value % 2 == 0 ? typeof(Zero<>) : typeof(One<>)).MakeGenericType(For(value / 2));

    public readonly struct None : INumber
    {
        public static int Value => 0;
    }

    public readonly struct Zero<THigher> : INumber where THigher : INumber
    {
        public static int Value => 2 * THigher.Value;
    }

    public readonly struct One<THigher> : INumber where THigher : INumber
    {
        public static int Value => 2 * THigher.Value + 1;
    }
}
